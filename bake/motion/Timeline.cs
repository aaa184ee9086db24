namespace Bake;

/// <summary>When each pose of a clip is reached.</summary>
/// <param name="Flows">The movement runs through this key; otherwise it comes to rest there.</param>
sealed record Key(float Time, Stance Stance, bool Flows);

/// <summary>Says how much of which key makes up a moment. Two neighbours, and two more where the movement flows.</summary>
sealed class Timeline(Key[] keys, float length, bool loops)
{
    public Key[] Keys => keys;

    /// <summary>Fills in the four keys and their shares.</summary>
    public void At(float time, Span<int> which, Span<float> shares)
    {
        time = loops ? time - MathF.Floor(time / length) * length : Math.Clamp(time, 0, length);
        int next = Array.FindIndex(keys, k => k.Time > time);
        if (next < 0)
            next = keys.Length;
        int from = next - 1;
        for (int i = 0; i < 4; i++)
            which[i] = Index(from - 1 + i);
        shares.Clear();
        float begin = TimeOf(from),
            span = TimeOf(from + 1) - begin;
        if (span <= 0)
        {
            shares[1] = 1;
            return;
        }
        float u = (time - begin) / span,
            u2 = u * u,
            u3 = u2 * u;
        shares[1] = 2 * u3 - 3 * u2 + 1;
        shares[2] = 3 * u2 - 2 * u3;
        // slopes: from the key before to the key after
        Lean(shares, 0, 2, from, (u3 - 2 * u2 + u) * span);
        Lean(shares, 1, 3, from + 1, (u3 - u2) * span);
    }

    /// <summary>The two poses that a moment lies between, and how far it is from one to the other.</summary>
    public (Stance From, Stance To, float Share) Between(float time)
    {
        time = loops ? time - MathF.Floor(time / length) * length : Math.Clamp(time, 0, length);
        int next = Array.FindIndex(keys, k => k.Time > time);
        if (next < 0)
            next = keys.Length;
        float begin = TimeOf(next - 1),
            span = TimeOf(next) - begin;
        return (
            keys[Index(next - 1)].Stance,
            keys[Index(next)].Stance,
            span > 0 ? (time - begin) / span : 0
        );
    }

    void Lean(Span<float> shares, int before, int after, int key, float amount)
    {
        if (!keys[Index(key)].Flows || !loops && (key <= 0 || key >= keys.Length - 1))
            return;
        float slope = amount / (TimeOf(key + 1) - TimeOf(key - 1));
        shares[after] += slope;
        shares[before] -= slope;
    }

    int Index(int key) =>
        loops
            ? (key % keys.Length + keys.Length) % keys.Length
            : Math.Clamp(key, 0, keys.Length - 1);

    float TimeOf(int key) =>
        loops ? keys[Index(key)].Time + length * MathF.Floor((float)key / keys.Length)
        : key >= keys.Length ? length
        : keys[Math.Max(0, key)].Time;
}
