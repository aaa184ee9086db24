namespace Bake;

/// <summary>What only faces need to know about the two bodies.</summary>
static class People
{
    static readonly FaceState man = new()
    {
        EyeSize = -0.22f,
        EyeRound = -0.34f,
        BrowHigh = -0.42f,
        BrowTilt = 0.1f,
        ChinWide = 0.60f,
        Chin = 0.70f,
        Jaw = 0.20f,
        Bridge = 0.6f,
        NoseLong = 0.40f,
        NoseWide = 0.20f,
        LipWide = 0.75f,
        Cheek = -0.2f,
    };

    extension(Body body)
    {
        /// <summary>The face that all strengths start from: men share the women's numbers, with other values.</summary>
        public FaceState RestingFace => body == Body.Man ? man : new();
    }
}
