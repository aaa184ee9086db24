using SkiaSharp;

namespace Hemline;

/// <summary>The inks of the five cover lines, for each layout and background.</summary>
public static class CoverDesignColorData
{
    /// <summary>Each pair of digits names a headline's and its paragraph's place in <see cref="CoverDesignData.HairColorList"/>.</summary>
    static readonly string[][] inks =
    [
        [
            "14 14 44 10 33",
            "35 35 35 30 33",
            "31 33 31 03 31",
            "35 33 33 30 35",
            "34 34 35 30 54",
            "14 14 44 30 14",
        ],
        [
            "14 14 33 44 11",
            "35 35 33 35 33",
            "31 33 31 31 33",
            "35 33 35 33 35",
            "34 34 53 35 33",
            "14 14 14 44 33",
        ],
        [
            "14 14 14 40 30",
            "33 35 35 30 30",
            "31 31 31 30 10",
            "35 33 35 30 30",
            "34 34 54 30 30",
            "14 14 14 40 30",
        ],
    ];

    /// <summary>Layouts and backgrounds count from 1, lines from 0.</summary>
    public static (SKColor Headline, SKColor Paragraph) Of(int style, int background, int line)
    {
        string pair = inks[style - 1][background - 1].Split(' ')[line];
        var palette = CoverDesignData.HairColorList;
        return (palette[pair[0] - '0'], palette[pair[1] - '0']);
    }
}
