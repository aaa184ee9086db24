/*
 * Opens the popup of languages when it is clicked.
 */
namespace Hemline;

public sealed class LanguageButton : Component
{
    void OnClick() => MBlanguagePopup.Create();
}
