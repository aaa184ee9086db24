namespace Hemline;

/// <summary>A heart of paper that trembles and tears into its two halves.</summary>
public sealed class BagGameOverTextureControl : Component
{
    const float TrembleSeconds = .55f,
        TearSeconds = .6f,
        Degrees = 9,
        TornScale = .92f;

    /// <summary>How far each half moves aside, as a part of the heart's width.</summary>
    const float Apart = 1 / 16f;

    [Bind]
    Node _left = null!,
        _right = null!;

    public void Play()
    {
        Tween.RotateLocalZ(Node, 5, TrembleSeconds / 4).Ease(Ease.Shake).Loop(4);
        Tween.Value(this, 0, 1, TearSeconds, Tear).Delay(TrembleSeconds).Ease(Ease.BackOut);
    }

    /// <summary>The heart grows together again.</summary>
    public void PlayInverse() => Tween.Value(this, 1, 0, TearSeconds, Tear).Ease(Ease.BackIn);

    void Tear(float part)
    {
        Move(_left, -1, part);
        Move(_right, 1, part);
    }

    void Move(Node half, int side, float part)
    {
        half.Box!.Offset.X = side * part * Apart * Node.Width;
        half.Turn.Z = -side * part * Degrees;
        half.Scale = new(float.Lerp(1, TornScale, part));
    }
}
