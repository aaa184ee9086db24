/*
 * Registers named orders that open or close popups, switch the scene or show a dialog. Bind is
 * called while MainContext is built, after the groups in its list, and only stores handlers; the
 * application's managers are reached when an order is carried out.
 */
namespace Hemline;

/// <summary>What developers and tours may order of the framework.</summary>
sealed class KernelOrders : MainBindings
{
    public override void Bind(MainContext context)
    {
        var application = context.Application;
        // Expects the popup's name as first word. A handle without a view yields a message, one
        // with a view yields null.
        Orders.Add(
            "Popup",
            words =>
                application
                    .ModalityManager.Add(new AppModalHandle(words[0]), isOverriding: true)
                    .AppModalView
                    is null
                    ? $"no popup '{words[0]}'"
                    : null
        );
        Orders.Add("ClosePopups", _ => application.ModalityManager.CloseAllModals());
        Orders.Add("Scene", words => application.SceneManager.SwitchScene(words[0]));
        // The first word is the title, the second the message, and both must be there. From the
        // third on, each word becomes one button; five words make three buttons.
        Orders.Add(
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
