/*
 * Photographs models for the pose buttons, one picture for each clip whose name is chosen and one
 * for each pair on a date. Jobs settles the models and the width; Take then puts the models side
 * by side into one studio and picks the lens. A clip with props is treated as a selfie: it gets a
 * phone in the hand, a closer lens, a wider picture than other single poses, and no shadows.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Bake;

/// <summary>The pictures on pose buttons: a model in red, photographed in each clip that a player can choose.</summary>
sealed partial class PoseIconBaker : Baker
{
    const int Pairs = 6,
        Height = 192;

    /// <summary>So wide is a button: somebody who is near reaches its edges.</summary>
    const int Cell = 184;

    /// <summary>The share of its clip at which a pose has come to stand.</summary>
    const float Moment = .25f;

    /// <summary>How far each of a pair stands from the middle.</summary>
    const float Apart = .33f;

    static readonly string[] InRed = ["casual_dress_008_003", "glam_shoes_001_001"],
        InGreen = ["casual_dress_008_002", "glam_shoes_001_001"];

    /// <summary>
    /// The angle spans the picture from its lower to its upper edge. From 6 away, Whole sees 6 *
    /// tan(10.1°), about 1.07, to either side of its target, so from -.07 to 2.07; Near sees only
    /// from about 1.13 to 1.91.
    /// </summary>
    static readonly Lens Whole = new(new(0, 1.1f, 6), new(0, 1, 0), 20.2f),
        FromTheKnees = new(new(0, 1.4f, 6), new(0, 1.3f, 0), 14),
        Near = new(new(-.04f, 1.6f, 6), new(-.04f, 1.52f, 0), 7.4f);

    /// <summary>
    /// Digits must come in twos: event01_pose02 and selfie_pose03 match, event1_pose02 and
    /// photo_pose3 do not.
    /// </summary>
    [GeneratedRegex(@"^(event\d\d|photo|selfie)_pose\d\d$")]
    private static partial Regex Chosen();

    public override IEnumerable<Job> Jobs(Content content)
    {
        var room = new Showroom(content, new(content));
        var people = Cast.Others(content).ToList();
        // The models are picked by their place in the list, which must hold at least two people;
        // another order would put others on the buttons.
        Person first = people[1] with { Dress = InRed },
            second = people[0] with { Dress = InGreen };

        foreach (
            string clip in MotionBaker.Read(content).Clips.Keys.Where(c => Chosen().IsMatch(c))
        )
            yield return Icon(
                clip,
                room.Movement(clip).Props.Count > 0 ? Cell : Height * 3 / 4,
                [(first, clip, 0)]
            );
        for (int pair = 1; pair <= Pairs; pair++)
            yield return Icon(
                $"double_date_pose{pair:D2}",
                Height,
                [(first, $"date_left{pair:D2}", Apart), (second, $"date_right{pair:D2}", -Apart)]
            );

        Job Icon(string name, int width, (Person Who, string Clip, float X)[] models) =>
            new(
                name + ".png",
                [.. models.SelectMany(m => room.Movement(m.Clip).Inputs.Append(m.Who.ToString()))],
                () => Take(room, models, width)
            )
            {
                // The two of a pair can have files in common, and Distinct names those once.
                Uses = [.. models.SelectMany(m => room.FilesOf(m.Who)).Distinct()],
            };
    }

    static byte[] Take(Showroom room, (Person Who, string Clip, float X)[] models, int width)
    {
        var studio = new Studio
        {
            HasShadows = models.All(m => room.Movement(m.Clip).Props.Count == 0),
        };
        var lens = Whole;
        foreach (var (who, clip, x) in models)
        {
            var plan = room.Movement(clip);
            var shown = room.Show(who, who.Dress, clip, plan.Length * Moment).Exhibits;
            if (plan.Props.Count > 0)
            {
                lens = Hemline.GameGlobalData.IsWholeSelfie(clip) ? FromTheKnees : Near;
                shown.AddRange(PhoneOf(who, shown[0]));
            }
            foreach (var exhibit in shown)
            {
                // Multiplied from the right, the shift comes after the exhibit's own placement and
                // so goes along the room's x. The phone must be in the list by now, with the
                // body's place from before the shift, to move exactly once with its owner.
                exhibit.Place *= Matrix4x4.CreateTranslation(x, 0, 0);
                studio.Add(exhibit);
            }
        }
        return studio.Png(lens, width, Height);
    }

    /// <summary>
    /// The phone borrows the bones and the place of the body, the first exhibit shown, and so
    /// follows the right hand to which its corners are bound.
    /// </summary>
    static IEnumerable<Exhibit> PhoneOf(Person who, Exhibit body) =>
        Phone
            .Make(who.Face.Body)
            .Meshes.Select(mesh => new Exhibit(mesh, Look.Parse(mesh.Material, _ => null))
            {
                Bones = body.Bones,
                Place = body.Place,
            });
}
