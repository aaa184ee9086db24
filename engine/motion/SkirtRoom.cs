using System.Numerics;

namespace Engine;

/// <summary>How far clothes and body reach round the middle of the resting figure, from the waist to the knees.</summary>
sealed class SkirtRoom
{
    public const float Top = 1.10f,
        Band = .05f;
    public const int Bands = 13;

    /// <summary>Half the width and half the depth of each band, from the top down: that of its lower edge, for skirts widen.</summary>
    readonly Vector2[] reach = new Vector2[Bands];

    public void Clear() => Array.Clear(reach);

    public void Add(Vector3 place)
    {
        float band = (Top - place.Y) / Band;
        if (band < 0 || band >= reach.Length)
            return;
        ref var far = ref reach[(int)band];
        far = Vector2.Max(far, new(MathF.Abs(place.X), MathF.Abs(place.Z)));
    }

    /// <summary>Adds a place that moves: all bands feel it, less with each centimetre, so that none changes at once.</summary>
    public void AddMoving(Vector3 place)
    {
        var far = new Vector2(MathF.Abs(place.X), MathF.Abs(place.Z));
        for (int i = 0; i < reach.Length; i++)
        {
            float away = MathF.Abs(Top - (i + 1) * Band - place.Y);
            reach[i] = Vector2.Max(reach[i], far - new Vector2(away));
        }
    }

    /// <summary>The shortest level way out for something of that thickness; both in the resting figure's space.</summary>
    public Vector3 Out(Vector3 place, float thick)
    {
        const float Innermost = .4f;
        float band = (Top - place.Y) / Band - 1;
        if (band < 0 || band >= reach.Length - 1)
            return default;
        var far = Reach(band, thick);
        float inside = MathF.Max(Innermost, new Vector2(place.X / far.X, place.Z / far.Y).Length());
        // the waist's clothes give way, so a hand that comes up from the skirt does not jump
        return inside >= 1
            ? default
            : (place with { Y = 0 }) * (1 / inside - 1) * MathF.Min(1, band);
    }

    /// <summary>How far something must go that level way to be outside.</summary>
    public float Along(Vector3 place, Vector3 way, float gap)
    {
        float band = MathF.Min((Top - place.Y) / Band - 1, Bands - 1.001f);
        if (band <= 0)
            return 0;
        var far = Reach(band, gap);
        Vector2 from = new Vector2(place.X, place.Z) / far,
            pace = new Vector2(way.X, way.Z) / far;
        float inside = 1 - from.LengthSquared();
        if (inside <= 0)
            return 0;
        float square = pace.LengthSquared(),
            half = MathF.Max(0, Vector2.Dot(from, pace)); // nothing jumps when it comes in from aside
        return (MathF.Sqrt(half * half + square * inside) - half) / square * MathF.Min(1, band);
    }

    /// <summary>How far the clothes reach between two bands, and so much more.</summary>
    Vector2 Reach(float band, float more) =>
        Vector2.Lerp(At((int)band), At((int)band + 1), band - (int)band) + new Vector2(more);

    /// <summary>Long plain cloth has bands without a corner of its own.</summary>
    Vector2 At(int band) =>
        reach[band] != default || band == 0 || band == reach.Length - 1
            ? reach[band]
            : (reach[band - 1] + reach[band + 1]) / 2;
}
