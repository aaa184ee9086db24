/*
 * Prints the distinct wishes, sorted, once for each language asked for, or for each one there is
 * when no arguments are given.
 */
using Hemline;

namespace Bake;

/// <summary>"requests German": every wish of clients and challenges as players read it, for whoever reviews the words.</summary>
sealed class RequestsCommand : Command
{
    public override string Name => "requests";

    public override int Run(Content content, string[] args)
    {
        TableSource.Use(content);
        // Arguments are parsed one at a time as the loop reaches them, so a wrong name throws only
        // after the languages before it are printed.
        foreach (
            var language in args.Length > 0
                ? args.Select(Enum.Parse<KivoLanguage>)
                : Enum.GetValues<KivoLanguage>()
        )
        {
            // The language must be set before Phrases is enumerated, because the descriptions are
            // worked out during the enumeration and anew for each language.
            KivoLanguageSetting.SetLanguage(language);
            Console.WriteLine($"\n{language}");
            foreach (string phrase in Phrases().Distinct().Order())
                Console.WriteLine($"  {phrase}");
        }
        return 0;
    }

    static IEnumerable<string> Phrases() =>
        GLDSync
            .OOTD.data.SelectMany(row => row.RequestBeans)
            .Concat(GLDSync.Outfit.data.SelectMany(row => row.RequestBeans))
            .Select(GameMultiLanguageTool.CheckOotdDescText)
            .Concat(
                GLDSync
                    .NormalMission.data.SelectMany(row =>
                        row.DemandBeans.Where(wish => wish.isRequired).Concat(row.AnyDemandBeans)
                    )
                    .Select(GameMultiLanguageTool.CheckNormalMissionDescText)
            );
}
