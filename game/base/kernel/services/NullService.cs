/*
 * Stands in for services that have no real provider. The base class supplies an initializer that
 * ends on its first step, so a resolver can count the service as ready, and the derived classes
 * fill in their interfaces with empty methods or fixed answers.
 */
namespace Hemline;

/// <summary>Ready at once and without effect, so that a missing provider never stops the game.</summary>
public class NullService : IService
{
    public ITask GetInitializer(IServiceResolver resolver) =>
        resolver.TaskFactory.FromEnumerableAction(EnumerableAction.NullAction);
}

public sealed class NullBackButtonService : NullService, IBackButtonService
{
    public void AddListener(IBackButtonListener listener) { }

    public void RemoveListener(IBackButtonListener listener) { }

    public void DefaultBackButtonAction() { }
}

public sealed class NullGeneralDialogService : NullService, IGeneralDialogService
{
    /// <summary>
    /// Callers have to cope with null here, as no dialog exists.
    /// </summary>
    public IModalHandle? Show(
        GeneralDialogData data,
        bool isOverriding,
        bool isCloseOnOutSideTap,
        bool stacking
    ) => null;
}

public sealed class NullModalityManager : NullService, IModalityManager
{
    /// <summary>
    /// Hands the handle back untouched, so callers can go on using it though no modal is shown.
    /// </summary>
    public T Add<T>(T handle, bool isOverriding = false, bool isStacking = false)
        where T : IModalHandle => handle;

    public bool IsModalPresent => true;
    public string ModalName => "NullModal";

    public void CloseAllModals() { }

    public void CloseCovered() { }
}
