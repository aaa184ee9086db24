/*
 * Bakes one sheet on which each guest of an audience is photographed twice, at the start of a clip
 * and half a second later. Jobs takes invented people from Passers, gives them dark eyes and the
 * clothes of a table, and names what the picture depends on. Take does the camera work, and only
 * when the job is made: it sets up a studio for each cell and draws the photograph into its place.
 * Guests who sit get a stool turned by Carpenter.
 */
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>The photographs that audiences are made of; <see cref="Guests"/> says how they are laid out.</summary>
sealed class AudienceBaker : Baker
{
    const int Width = 200,
        Height = 400;
    const float Distance = 9;

    /// <summary>Dark brown. An eye is five dots wide here, and a light one would have no pupil.</summary>
    const int Eyes = 13;

    /// <summary>Clips of one second. A guest is taken at their start and in their middle.</summary>
    static readonly string[] seated =
        ["guest-sits-claps", "guest-sits-watches", "guest-sits-claps", "guest-sits-delighted"],
        standing =
        ["guest-claps", "guest-cheers", "guest-claps", "guest-delighted", "guest-watches"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var room = new Showroom(content, new(content));
        var outfits = new Table(content.Text("rooms/guests.csv")).Rows;
        // Zip ends with the shorter list, so the table needs a row for each of these people if the
        // sheet is to be full.
        Person[] guests =
        [
            .. Passers
                .By(content, Guests.Columns * Guests.Rows / 2)
                .Zip(
                    outfits,
                    (who, row) =>
                        who with
                        {
                            Look = who.Look with { Eyes = Eyes },
                            Dress = row["Dress"].Split(' '),
                        }
                ),
        ];
        yield return new(
            Guests.Picture,
            [
                .. guests.Select(who => $"{who} {string.Join(' ', who.Dress)}"),
                .. seated.Concat(standing).SelectMany(clip => room.Movement(clip).Inputs),
            ],
            () => Take(room, guests)
        )
        {
            Uses = [.. guests.SelectMany(room.FilesOf).Distinct()],
        };
    }

    static byte[] Take(Showroom room, Person[] guests)
    {
        var middle = Vector3.UnitY * (Guests.Cell.Y / 2 - .04f);
        // The angle lets the height of a cell just fill the picture at this distance: a cell 2
        // high would give 2 * atan(1 / 9), about 12.7 degrees.
        var lens = new Lens(
            middle + Vector3.Normalize(new(-.7f, .08f, 1)) * Distance,
            middle,
            float.RadiansToDegrees(2 * MathF.Atan(Guests.Cell.Y / 2 / Distance))
        );
        using var sheet = new SKBitmap(Width * Guests.Columns, Height * Guests.Rows);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear();
        for (int cell = 0; cell < 2 * guests.Length; cell++)
        {
            // Seat, clip and clothes hang on the guest and not on the cell, so the two photographs
            // differ only in their moment. With 20 guests, cells 3 and 23 show guest 3 at 0 and at
            // .5.
            int guest = cell % guests.Length;
            bool sits = guest / Guests.Columns != Guests.Standing;
            string[] clips = sits ? seated : standing;
            var who = guests[guest];
            float moment = cell < guests.Length ? 0 : .5f;
            var studio = room.Show(
                who,
                who.Dress,
                clips[guest % clips.Length],
                moment,
                who.Face.Mood
            );
            if (sits)
                studio.Add(Stool());
            using var photo = studio.Take(lens, Width, Height);
            using var image = SKImage.FromBitmap(photo);
            canvas.DrawImage(
                image,
                cell % Guests.Columns * Width,
                cell / Guests.Columns * Height,
                SKSamplingOptions.Default
            );
        }
        return sheet.Png();
    }

    static Exhibit Stool()
    {
        const string velvet = "cloth _Color=#F4E9DC";
        var carpenter = new Carpenter();
        // It runs from the foot upwards, as Lathe needs for normals that look outwards. Both bends
        // are mild enough to be smoothed, and the last radius of .001 all but closes the top.
        Vector2[] profile = [new(.22f, 0), new(.22f, .43f), new(.19f, .47f), new(.001f, .48f)];
        carpenter.Lathe(carpenter.Of(velvet), new(0, 0, -.2f), profile);
        return new(carpenter.Of(velvet).Done(), Look.Parse(velvet, _ => null));
    }
}
