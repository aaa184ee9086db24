using System.Numerics;

namespace Hemline;

/// <summary>The soft shade on the floor that goes with a character. A <see cref="Blob"/> beside it draws it.</summary>
public sealed class KivoRoleShadow : Component
{
    /// <summary>The size that the blob has by itself.</summary>
    static readonly Vector3 Natural = new(11, 1, 11);

    /// <summary>How far the shade reaches beyond a hem.</summary>
    const float Fade = .2f;

    /// <summary>What the shadow follows; its own parent when nothing is set.</summary>
    public Node? FollowTarget
    {
        get => field.Live();
        set;
    }
    public Vector3 FollowOffset { get; set; }
    public bool FollowInLocalSpace { get; set; } = true;
    public Vector3 ShadowAngles { get; set; }
    public bool ShadowAnglesInLocalSpace { get; set; } = true;

    float? frozen = .01f;
    bool isBelowSkirt;
    SoleShade[] soles = [];

    public float FollowFreezeY => frozen ?? 0;
    public Material? ShadowMaterial => Node?.Get<Model>()?.Material;

    public Vector3 ShadowSize
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = Natural;

    /// <summary>How dark its middle is, from 0 to 1.</summary>
    public float ShadowStrength
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = .3f;

    /// <summary>The shadow is drawn just after all else that one sees through.</summary>
    public int ShadowRenderQueue
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = (int)RenderQueue.Transparent + 1;

    public void EnableFollowFreezeY(float freezePos) => frozen = freezePos;

    public void DisableFollowFreezeY() => frozen = null;

    protected override void OnEnabled() => Apply();

    /// <summary>A long skirt has its shade below all of it, which fades from within the hem outwards. Without one it has its own size.</summary>
    internal void Follow((Vector2 Low, Vector2 High)? skirt)
    {
        if (Node.Get<Blob>() is not { } blob)
            return;
        isBelowSkirt = skirt is not null;
        Apply();
        if (skirt is not var (low, high))
        {
            blob.Lie(Vector2.Zero, blob.Size);
            return;
        }
        var size = high - low;
        var whole = size + new Vector2(2 * Fade);
        blob.Lie((low + high) / 2, whole, (size.X - Fade) / whole.X);
    }

    /// <summary>From now on it lies between this figure's feet, wherever her hips are, with a darker spot close under each.</summary>
    internal void StandBelow(Bones figure)
    {
        soles = [.. Node.Below<SoleShade>()];
        foreach (var sole in soles)
            sole.Figure = figure;
    }

    void Apply()
    {
        Node?.Scale = isBelowSkirt ? Vector3.One : ShadowSize / Natural;
        if (ShadowMaterial is not { } material)
            return;
        material.Order = ShadowRenderQueue;
        material.Colour = material.Colour.WithAlpha(
            (byte)MathF.Round(Math.Clamp(ShadowStrength, 0, 1) * 255)
        );
    }

    protected override void OnLateUpdate()
    {
        if ((FollowTarget ?? Node.Parent) is not { } target)
            return;
        var place =
            isBelowSkirt || soles is not [var one, var other]
                ? target.WorldPosition
                : (one.Sole + other.Sole) / 2;
        if (FollowInLocalSpace && Node.Parent is { } parent)
            Node.Position = Frozen(Vector3.Transform(place, parent.FromWorld) + FollowOffset);
        else
            Node.WorldPosition = Frozen(place + FollowOffset);
        Node.Turn = ShadowAngles;
        if (!ShadowAnglesInLocalSpace)
            Node.WorldRotation = Node.Rotation;
    }

    Vector3 Frozen(Vector3 place) => place with { Y = frozen ?? place.Y };
}
