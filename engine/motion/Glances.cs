namespace Engine;

/// <summary>What eyes do while nobody tells them anything: blink every few seconds, and look aside now and then.</summary>
sealed class Glances
{
    const float Closing = .08f,
        Opening = .14f;

    static int people;

    /// <summary>The eyes have dice of their own: they must not change what the game's dice show.</summary>
    readonly Random dice = new(++people);

    float blinkIn,
        glanceIn = 3;

    /// <summary>People who appear together do not blink together.</summary>
    public Glances() => blinkIn = Between(1, 4);

    public float Lids { get; private set; }
    public float Side { get; private set; }
    public float Up { get; private set; }

    /// <summary>Answers whether anything has moved.</summary>
    public bool Advance(float seconds)
    {
        float lids = Lids,
            side = Side;
        blinkIn -= seconds;
        if (blinkIn < -Closing - Opening)
            blinkIn = Between(2f, 6f);
        Lids =
            blinkIn > 0 ? 0
            : blinkIn > -Closing ? -blinkIn / Closing
            : Math.Max(0, 1 + (blinkIn + Closing) / Opening);
        glanceIn -= seconds;
        if (glanceIn < 0)
        {
            // back to whom she talks to, or off to something else; eyes jump, they do not slide
            bool away = Side == 0;
            (Side, Up) = away ? (Between(-.55f, .55f), Between(-.2f, .25f)) : (0f, 0f);
            glanceIn = away ? Between(.5f, 1.4f) : Between(2.5f, 7f);
        }
        return lids != Lids || side != Side;
    }

    float Between(float from, float to) => from + (to - from) * dice.NextSingle();
}
