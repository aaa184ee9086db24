/*
 * Registers named developer commands for popups, scenes and dialogs. MainContext runs Bind along
 * with the other groups, after those in its list, though no binding is added here. The handlers
 * capture the application and look up its managers only when a command runs.
 */
namespace Hemline;

/// <summary>These are the commands of developers and tours for the framework.</summary>
sealed class KernelCommands : MainBindings
{
    public override void Bind(MainContext context)
    {
        var application = context.Application;
        // Needs one word, the popup's name. The result is null when the handle has a view,
        // otherwise a message with that name.
        DeveloperCommands.Add(
            "Popup",
            words =>
                application
                    .ModalityManager.Add(new AppModalHandle(words[0]), isOverriding: true)
                    .AppModalView
                    is null
                    ? $"no popup '{words[0]}'"
                    : null
        );
        DeveloperCommands.Add("ClosePopups", _ => application.ModalityManager.CloseAllModals());
        DeveloperCommands.Add("Scene", words => application.SceneManager.SwitchScene(words[0]));
        // Needs at least two words: title and message. Any others become buttons, so "Hello",
        // "Continue?", "Yes", "No" gives two buttons, and two words alone give none.
        DeveloperCommands.Add(
            "Dialog",
            words =>
            {
                application.GeneralDialog.Show(
                    new()
                    {
                        title = words[0],
                        message = words[1],
                        buttons = [.. words[2..].Select(static w => new BasicDialogButtonData(w))],
                    },
                    true,
                    false,
                    false
                );
            }
        );
    }
}
