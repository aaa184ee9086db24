using System.Numerics;

namespace Hemline;

/// <summary>One of the three bubbles of the first round. It lets taps through, and goes at the next tap on a bag or a button.</summary>
public sealed class BagMinigameFtuePopup : GameGenericPopupBase
{
    const float GrowSeconds = .3f;

    [Bind]
    List<Node> _dialogBubbles = [];

    /// <summary>Shows the bubble of that number, from 1, in place of one that is still there.</summary>
    public static void ShowDialogBubble(int number)
    {
        Host.Current.World.First<BagMinigameFtuePopup>()?.ClosePopup();
        if (MBPopup.Create<BagMinigameFtuePopup>("Prefab_BagFtuePopup2") is not { } popup)
            return;
        var bubble = popup._dialogBubbles[number - 1];
        bubble.Active = true;
        bubble.Scale = Vector3.Zero;
        Tween.Scale(bubble, 1, GrowSeconds).Ease(Ease.BackOut);
    }

    protected override void OnUIButtonClick(KivoUINormalButton button) => CloseBtnClick();

    static void Sample(BagMinigameFtuePopup popup) => popup._dialogBubbles[^1].Active = true;
}
