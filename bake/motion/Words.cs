/*
 * Splits a line into words once and moves Place through them as a reader asks for more. Next,
 * Take, Number, Vector and Rest move on; AtEnd and IsNumber only look. A line that ends early or a
 * word that is no number raises a FormatException.
 */
using System.Globalization;
using System.Numerics;

namespace Bake;

/// <summary>A line of text, taken word by word. What follows a # is for readers.</summary>
sealed class Words(string line)
{
    readonly string[] words = line.Split('#')[0]
        .Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);

    public int Place { get; set; }
    public bool AtEnd => Place >= words.Length;

    public string Next() =>
        AtEnd ? throw new FormatException("the line ends too early") : words[Place++];

    /// <summary>
    /// Moves on only when the word matches exactly, case included, so a caller can try one keyword
    /// after another.
    /// </summary>
    public bool Take(string word)
    {
        if (AtEnd || words[Place] != word)
            return false;
        Place++;
        return true;
    }

    public float Number()
    {
        // The word is used up even when it turns out to be no number.
        string word = Next();
        return float.TryParse(
            word,
            NumberStyles.Float,
            CultureInfo.InvariantCulture,
            out float number
        )
            ? number
            : throw new FormatException($"'{word}' is no number");
    }

    public bool IsNumber =>
        !AtEnd
        && float.TryParse(words[Place], NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    public string Rest()
    {
        string rest = string.Join(' ', words[Place..]);
        Place = words.Length;
        return rest;
    }

    public Vector3 Vector() => new(Number(), Number(), Number());
}
