/*
 * Fills a dialog from its data: SetData empties the containers, sets texts and picture, then
 * builds one button for each entry. Parts without data are made inactive rather than left blank.
 * The buttons are created from plans at run time, and each carries its own action into its click
 * handler.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>Shows a title, a message, a picture and buttons, each only if the data have it. A press runs that button's action and closes.</summary>
public sealed class UiGeneralDialog : BaseModalView, IModalDataReceiver<GeneralDialogData>
{
    [Bind]
    SewnLabel title = null!;

    [Bind]
    Label message = null!;

    [Bind]
    Node imageContainer = null!;

    [Bind]
    Node buttonsLayeout = null!;

    [Bind]
    Node closeBtn = null!;

    public void SetData(GeneralDialogData data)
    {
        // Both containers are emptied first, so a second call does not add its picture and buttons
        // to those of the first.
        imageContainer.RemoveAllChildren();
        buttonsLayeout.RemoveAllChildren();
        closeBtn.Active = data.hasCloseButton;
        title.Node.Active = !string.IsNullOrEmpty(data.title);
        title.Value = data.title ?? "";
        message.Node.Active = !string.IsNullOrEmpty(data.message);
        message.Value = data.message ?? "";
        // The path is tested first, so without one no picture is looked up. A picture that cannot
        // be found or created also hides the container.
        imageContainer.Active =
            !string.IsNullOrEmpty(data.imageTemplatePath) && InsertImage(data.imageTemplatePath);
        buttonsLayeout.Active = data.buttons.Count > 0;
        foreach (var (button, place) in data.buttons.Select(static (b, i) => (b, i)))
            AddButton(button, isLast: place == data.buttons.Count - 1);
    }

    bool InsertImage(string path)
    {
        if (GameApplication.Instance.AssetManager.GetResource<Plan>(path) is { } picture)
            return picture.Create(imageContainer) is not null;
        CoreLogger.LogWarning($"no picture '{path}' for a dialog");
        return false;
    }

    /// <summary>The last one is the next step, the others are ways around it.</summary>
    void AddButton(BasicDialogButtonData data, bool isLast)
    {
        var button = Host
            .Current.Views.Create(
                isLast ? "GamePopups/DialogButton" : "GamePopups/DialogQuietButton",
                buttonsLayeout
            )!
            .Get<Button>()!;
        button.Value = data.caption;
        button.Click = () =>
        {
            // A tap during the closing is ignored, so a quick second tap cannot run an action
            // again or close twice.
            if (AppModal.State == AppModalView.States.Closing)
                return;
            data.Dispatch();
            CloseModalView();
        };
    }

    /// <summary>
    /// Of these two buttons, "Stay offline" at place 0 gets the quiet plan, and "Try again" at
    /// place 1, the last, gets the main one.
    /// </summary>
    static void Sample(UiGeneralDialog dialog) =>
        dialog.SetData(
            new()
            {
                title = "No connection",
                message =
                    "Your clothes are safe here. Some offers come back when you are online again.",
                buttons = [new("Stay offline"), new("Try again")],
            }
        );
}
