/*
 * Runs a fixed list of command lines in parallel and returns the highest result, so a single
 * failing sheet shows in the whole.
 */
namespace Bake;

/// <summary>"sheets": every contact sheet there is, into out/. It takes some minutes.</summary>
sealed class SheetsCommand : Command
{
    static readonly string[] all =
    [
        "outfits each",
        "close-ups",
        "cards",
        "figures-sheet out/figures",
        "motion-sheet out/motion wear:casual_dress_002_001,designer_shoes_004_001",
        "outfits 7",
        "outfits men",
        "outfits jewels",
        "sprites-sheet out/sprites.png",
    ];

    public override string Name => "sheets";

    public override int Run(Content content, string[] args)
    {
        // Made before the commands start, since several of them write straight into it.
        Directory.CreateDirectory("out");
        return all.Select(line => line.Split(' '))
            .AsParallel()
            .Max(words => Find(words[0])!.Run(content, words[1..]));
    }
}
