using System.Numerics;

namespace Bake;

/// <summary>
/// An audience is made of photographs that stand upright, two triangles a guest. All are cells of one picture: a row of seated guests, one
/// of standing ones, one of others who sit across the catwalk, and below them the same again a moment later.
/// </summary>
static class Guests
{
    public const string Picture = "textures/rooms/guests.png";
    public const int Columns = 10,
        Standing = 1,
        Rows = 6;

    /// <summary>What a cell shows, in metres.</summary>
    public static readonly Vector2 Cell = new(1.05f, 2.1f);

    const float Turn = .3f;

    /// <summary>The colours take turns, so that each can clap to a beat of its own.</summary>
    /// <param name="seed">Each audience has its own order of guests.</param>
    public static void Seat(Carpenter carpenter, Step step, string seed, Func<string, Draft> draft)
    {
        string[] colours = Enumerable
            .Range(0, step.Count)
            .Select(i => step.Text(i))
            .Except(["seated"])
            .ToArray();
        var dice = new Random($"{seed}{step.Place}".Sum(letter => letter));
        int[] order = [.. Enumerable.Range(0, Columns)];
        dice.Shuffle(order);
        foreach (var (number, row) in step.Rows.Index())
        {
            // Every second row is across the catwalk, where nobody may face her own double: other guests sit there, and who stands begins half
            // the order further on.
            int first = number * Columns / 2 + number / 2 * 3,
                line = step.Has("seated") ? number % 2 * 2 : Standing;
            Vector3 from = new Vector3(row.AsSpan(0, 3)) / 1000,
                to = new Vector3(row.AsSpan(3, 3)) / 1000;
            int count = (int)(Vector3.Distance(from, to) / step.Length("gap", 700)) + 1;
            for (int i = 0; i < count; i++)
            {
                var place = Vector3.Lerp(from, to, i / MathF.Max(1, count - 1));
                place.Z += (dice.NextSingle() - .5f) * .2f;
                var cell = new Vector2(order[(first + i) % Columns], line);
                Stand(carpenter, draft(colours[i % colours.Length]), place, cell);
            }
        }
    }

    /// <summary>Guests look to the right in their photographs; those beyond z = 0 are mirrored.</summary>
    static void Stand(Carpenter carpenter, Draft draft, Vector3 foot, Vector2 cell)
    {
        float side = foot.Z < 0 ? 1 : -1;
        var right = new Vector3(MathF.Sin(Turn), 0, side * MathF.Cos(Turn)) * Cell.X;
        var up = Vector3.UnitY * Cell.Y;
        var corner = foot - right / 2;
        carpenter.Quad(draft, corner, corner + right, corner + right + up, corner + up, Uv);

        Vector2 Uv(Vector3 at)
        {
            float across = Vector3.Dot(at - corner, right) / right.LengthSquared();
            return (cell + new Vector2(across, 1 - (at.Y - foot.Y) / Cell.Y))
                / new Vector2(Columns, Rows);
        }
    }
}
