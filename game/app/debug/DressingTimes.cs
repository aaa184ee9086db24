/*
 * Times changes of a character's looks, one kind after another, as a routine. Run takes the first
 * role below the stand and hands each change to Time, which repeats it over several frames and
 * logs the median and the worst. The first entry changes nothing and so gives the cost of a bare
 * frame to compare with.
 */
using System.Collections;
using System.Diagnostics;

namespace Hemline;

/// <summary>How long changes of clothes and looks take, with things that have not been loaded before: the call, and the frame after it.</summary>
sealed class DressingTimes(KivoRoleControl roles, GameGLDControl game, Node stand)
{
    const int Rounds = 20;

    public IEnumerator Run()
    {
        var unit = game.CharacterUnit;
        var clients = unit.GetAllClients();
        var role = stand.FirstBelow<KivoRoleEntity>()!;
        string Any(string category) => game.ConfigHolder.GetRandomItemHolder(category)!.id;
        yield return Time("nothing", _ => { });
        yield return Time(
            "a whole outfit",
            _ =>
                role.Dress.ChangeOutfit([
                    Any("shirt"),
                    Any("skirt"),
                    Any("coat"),
                    Any("shoes"),
                    Any("necklace"),
                    Any("bag"),
                ])
        );
        yield return Time("one piece", _ => role.Dress.AddDressItem(Any("pants")));
        // The remainder keeps the number within 0 to 18, so the last round, 19, uses 0 again.
        yield return Time("lips", i => unit.SetLipstickColor(role, i % 19));
        yield return Time("eyes", i => unit.SetEyecolor(role, i % 19));
        yield return Time("lids", i => unit.SetEyeshadow(role, i % 19));
        yield return Time("hair colour", i => unit.ChangeHairColor(role, i + 1));
        yield return Time(
            "hairstyle",
            i => unit.AddHairToRole(role, i % MakeupData.HairStyles + 1)
        );
        // This one destroys the role it measures and puts a new one into the shared local, so it
        // comes last. It needs at least as many clients as there are rounds.
        yield return Time(
            "a new client",
            i =>
            {
                role.Node.Destroy();
                unit.UpdateClientRole(
                    role = roles.CreateTempRole("client", "Timed", stand)!,
                    clients[i]
                );
            }
        );
        Log.Plain("dressing is timed");
    }

    static IEnumerator Time(string what, Action<int> change)
    {
        List<double> calls = [],
            frames = [];
        for (int i = 0; i < Rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            change(i);
            calls.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            yield return null;
            // Counted from the same start, so the call is included. The further frame after it
            // keeps what is left of this change out of the next round's figures.
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            yield return null;
        }
        // Sorted, index 10 of 20 serves as the median and the last entry is the worst.
        calls.Sort();
        frames.Sort();
        Log.Plain(
            $"timed {what}: call {calls[Rounds / 2]:F1} ms (worst {calls[^1]:F1}), with its frame {frames[Rounds / 2]:F1} ms (worst {frames[^1]:F1})"
        );
    }
}
