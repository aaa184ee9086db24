/*
 * Dresses a hang tag: the cash overload picks a style and words, and the other applies them.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>What hang tags say.</summary>
public static class PriceTags
{
    public static void Show(HangTag tag, int cash, bool chosen = false)
    {
        // Zero or less counts as free; a chosen piece at 120 wears "cash chosen".
        string look = cash > 0 ? "cash" : "free";
        Show(
            tag,
            chosen ? look + " chosen" : look,
            cash > 0 ? cash.ToString() : Language.Get("game_txt_common_free")
        );
    }

    public static void Show(HangTag tag, string style, string words)
    {
        tag.Icon = null;
        Views.Main.Wear(tag, style);
        tag.Value = words;
    }
}
