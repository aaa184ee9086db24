namespace Hemline;

/// <summary>What stands in for a video: a few dresses go by. Who stays to the end has watched it.</summary>
public sealed class DesktopFilm : DesktopPanel
{
    public float length = 5,
        way = 600;

    [Bind]
    Node parade = null!;

    [Bind]
    Tape tape = null!;

    [Bind]
    Button leave = null!;

    [Bind]
    Button finish = null!;

    bool IsOver => finish.Interactable;

    protected override void Start()
    {
        float from = parade.Box!.Offset.X;
        Tween
            .Value(
                this,
                0,
                1,
                length,
                share =>
                {
                    tape.Amount = share;
                    parade.Box.Offset.X = from - way * share;
                }
            )
            .Unscaled()
            .Done(() =>
            {
                finish.Interactable = true;
                leave.Node.Active = false;
            });
    }

    public override void Back() => Answer(IsOver);
}
