using System.Numerics;

namespace Hemline;

/// <summary>A reward flies to a copy of its bar, which counts up from the balance before it. The currencies differ in what they read and whom they tell.</summary>
public abstract class GiftEffect : RewardEffect
{
    const float Flight = .5f,
        Counting = .8f;

    protected FlyingReward m_FlyIcon = null!;
    protected BarCopy bar = null!;
    int before;

    /// <summary>This is the present balance, which includes the reward.</summary>
    protected abstract int Balance { get; }

    /// <summary>The effect stays for so many seconds after the reward has arrived.</summary>
    protected virtual float LastWait => 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_FlyIcon = Node.FirstBelow<FlyingReward>()!;
        bar = Node.FirstBelow<BarCopy>(hidden: true)!;
    }

    protected static T Make<T>(
        string template,
        int count,
        Vector3 from,
        Node? parent,
        Action? finished,
        bool mask = false
    )
        where T : GiftEffect =>
        Make<T>(template, parent, finished, e => e.Begin(count, from, mask));

    protected virtual int Before(int count) => Math.Max(Balance - count, 0);

    protected virtual void Show(float amount) => bar.Figure.Value = Figures.Plain(amount);

    /// <summary>Shows the balance when that part of the count, from 0 to 1, is done.</summary>
    protected virtual void Count(int from, int to, float part) => Show(from + (to - from) * part);

    protected virtual void OnArrived() { }

    protected virtual void OnCounted() { }

    protected void Begin(int count, Vector3 from, bool mask = false, string? bubble = null)
    {
        Blocks = true;
        Node.Find("mask")!.Active = mask;
        before = Before(count);
        Count(before, before, 0);
        bar.Show();
        m_FlyIcon.Appear(from, bubble ?? Figures.Gain(count), count);
        KivoAudio.PlayOnTarget(bar.Figure.Node, "sound_effect/collect_add_to_bar");
        Tween.Call(Node, FlyingReward.Entrance, StartMove);
    }

    public void StartMove() => m_FlyIcon.Fly(bar.Sprite.Node.WorldPosition, Flight, Arrive);

    void Arrive()
    {
        Tween.Call(Node, LastWait, Finish);
        OnArrived();
        PlayOnCreateParticleCreate.Create(
            bar.Sprite.Node,
            default,
            "Particle_System_Star_Shine_001"
        );
        KivoAudio.PlaySound(KivoAudioID.Star_Fly_Finish_122);
        Moves.Bump(bar.Node);
        int now = Balance;
        Tween
            .Value(bar.Figure.Node, 0, 1, Counting, part => Count(before, now, part))
            .Done(OnCounted);
    }
}
