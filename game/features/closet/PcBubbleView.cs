using System.Numerics;

namespace Hemline;

/// <summary>A bubble beside the head of the player's character says that a tap on her opens the closet. It goes by itself.</summary>
public sealed class PcBubbleView : GameView
{
    const float PopSeconds = .5f,
        ShownSeconds = 10;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    Node _icon = null!;

    Tween? hiding;

    protected override void Start()
    {
        base.Start();
        Show();
    }

    public void Show()
    {
        _icon.Scale = Vector3.Zero;
        Tween.Scale(_icon, 1, PopSeconds).Ease(Ease.BackOut);
        hiding?.Cancel();
        hiding = Tween.Call(this, ShownSeconds, Hide);
    }

    public void Hide()
    {
        if (hiding is null)
            return;
        hiding.Cancel();
        hiding = null;
        Tween.Cancel(_icon);
        Tween.Scale(_icon, 0, PopSeconds).Ease(Ease.BackIn);
    }

    /// <summary>The bubble stays with her while the camera pans.</summary>
    protected override void OnLateUpdate()
    {
        if (KivoMainController.MainCamera is not { } camera || roleControl?.CurRole is not { } her)
            return;
        var head = camera.ToViewport(her.Head);
        _icon.Box!.Offset = new Vector2(head.X - .5f, head.Y - .5f) * Node.Size;
    }
}
