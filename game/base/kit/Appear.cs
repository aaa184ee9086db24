using System.Numerics;

namespace Hemline;

public enum AppearWay
{
    /// <summary>The view grows a little and gets clear, and its label drops after it.</summary>
    Popup,

    /// <summary>Falls onto the table with a turn.</summary>
    Cover,
    FromLeft,
    FromRight,
    FromAbove,
    FromBelow,
}

/// <summary>How a part of a screen comes when it is switched on, and goes when it is told to.</summary>
public sealed class Appear : Component
{
    const float Edge = .25f,
        Open = .28f,
        Close = .18f,
        Fall = .35f;

    public AppearWay Way;
    public float Delay;

    Vector2 rest;
    float turn;
    Fade? fade;

    Vector2 Outside =>
        Way switch
        {
            AppearWay.FromLeft => new(-400, 0),
            AppearWay.FromRight => new(560, 0),
            AppearWay.FromAbove => new(0, 620),
            AppearWay.FromBelow => new(0, -320),
            _ => default,
        };

    protected override void OnCreated()
    {
        rest = Node.Box!.Offset;
        turn = Node.Turn.Z;
    }

    protected override void OnEnabled() => Come();

    public void Come()
    {
        Tween.Cancel(Node);
        fade = Node.Get<Fade>() ?? Node.Add<Fade>();
        fade.Interactable = true;
        if (Way is AppearWay.Popup or AppearWay.Cover)
            Grow();
        else
        {
            fade.Alpha = 1;
            Node.Box!.Offset = rest + Outside;
            Tween.Anchored(Node, rest, Edge).Ease(Ease.CubicOut).Delay(Delay);
        }
    }

    void Grow()
    {
        float seconds = Way == AppearWay.Cover ? Fall : Open;
        fade!.Alpha = 0;
        Node.Scale = new(Way == AppearWay.Cover ? 1.15f : .92f);
        Tween.Alpha(fade, 1, seconds * .6f).Delay(Delay);
        Tween.Scale(Node, 1, seconds).Ease(Ease.BackOut).Delay(Delay);
        if (Way == AppearWay.Cover)
        {
            Node.Turn.Z = turn + 6;
            Tween.RotateLocalZ(Node, turn, seconds).Ease(Ease.BackOut).Delay(Delay);
        }
        else if (Node.FirstBelow<SewnLabel>() is { } label)
        {
            var (node, y) = (label.Node, label.Node.Box!.Offset.Y);
            node.Box!.Offset.Y = y + 12;
            Tween.AnchoredY(node, y, .2f).Ease(Ease.BackOut).Delay(Delay + .08f);
        }
    }

    /// <summary>Takes no more taps, goes, and then does what is to be done.</summary>
    public void Leave(Action? then = null)
    {
        Tween.Cancel(Node);
        fade!.Interactable = false;
        if (Way is AppearWay.Popup or AppearWay.Cover)
        {
            Tween.Scale(Node, .96f, Close).Ease(Ease.CubicIn);
            Tween.Alpha(fade, 0, Close).Ease(Ease.CubicIn).Done(then);
        }
        else
            Tween.Anchored(Node, rest + Outside, Edge).Ease(Ease.CubicIn).Done(then);
    }
}
