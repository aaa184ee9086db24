/*
 * Shows the generic dialog by wrapping its data in a modal handle and passing that to the modality
 * manager. The manager is fetched while the service is initialized, so InitService has to run
 * before Show can open anything. Until then, or when nobody provides a manager, Show answers null.
 */
using System.Collections;

namespace Hemline;

/// <summary>Shows a title, a message and some buttons.</summary>
public interface IGeneralDialogService : IService
{
    /// <summary>
    /// Null means that no dialog was opened, so a caller must not count on getting a handle.
    /// </summary>
    IModalHandle? Show(
        GeneralDialogData data,
        bool isOverriding,
        bool isCloseOnOutSideTap,
        bool stacking
    );
}

public sealed class GeneralDialogService : FrameService, IGeneralDialogService
{
    IModalityManager? modalityManager;

    protected override IEnumerator InitService(IServiceResolver resolver)
    {
        modalityManager = resolver.Get<IModalityManager>();
        yield break;
    }

    public IModalHandle? Show(
        GeneralDialogData data,
        bool isOverriding,
        bool isCloseOnOutSideTap,
        bool stacking
    )
    {
        var handle = new AppModalHandle<GeneralDialogData>("GamePopups/GenericDialog", data)
        {
            MaskType = isCloseOnOutSideTap
                ? IModalMaskType.CloseOnOutSideTap
                : IModalMaskType.Masked,
        };
        return modalityManager?.Add(handle, isOverriding, stacking);
    }
}
