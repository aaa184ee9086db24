/*
 * Gathers an area as runs of dots, and keeps its bounds and its count of dots in step with each
 * Add. Distance, Mesh and Number work the rest out from the runs whenever they are called, so they
 * belong after the last Add. Mesh joins the runs into four-cornered strips, and Number looks for
 * the largest square inside.
 */
namespace Bake.Coloring;

/// <summary>One area to be coloured: its rows of dots, from the top, each from a column to another.</summary>
sealed class Area(uint colour)
{
    /// <summary>
    /// From belongs to the run, To does not: 10 to 13 are three dots.
    /// </summary>
    public readonly record struct Run(int Row, int From, int To);

    readonly List<Run> runs = [];

    public IEnumerable<Run> Runs => runs;
    public uint Colour => colour;
    public int Dots { get; private set; }
    /// <summary>
    /// Left and Top start at the highest number so that the first run sets them; until then the
    /// bounds mean nothing. Right and Bottom lie one past the last dot.
    /// </summary>
    public int Left { get; private set; } = int.MaxValue;
    public int Right { get; private set; }
    public int Top { get; private set; } = int.MaxValue;
    public int Bottom { get; private set; }

    /// <summary>
    /// Runs may come in any order but must not overlap, or Dots would count the shared dots twice.
    /// </summary>
    public void Add(int row, int from, int to)
    {
        runs.Add(new(row, from, to));
        Dots += to - from;
        Left = Math.Min(Left, from);
        Right = Math.Max(Right, to);
        Top = Math.Min(Top, row);
        Bottom = Math.Max(Bottom, row + 1);
    }

    /// <summary>
    /// The other area stays as it is. It can't be this one, as the list would grow while it is
    /// being walked.
    /// </summary>
    public void Add(Area other) => other.runs.ForEach(run => Add(run.Row, run.From, run.To));

    /// <summary>The dots between the two, across and down, where they are nearest.</summary>
    public int Distance(Area other) =>
        runs.Min(run =>
            other.runs.Min(its =>
                Math.Abs(run.Row - its.Row)
                + Math.Max(0, Math.Max(run.From - its.To, its.From - run.To))
            )
        );

    /// <summary>
    /// Corners and triangles that cover it. Rows that lie below each other become one strip as long as both its edges stay straight.
    /// </summary>
    public (List<(float X, float Y)> Corners, List<int> Triangles) Mesh()
    {
        var corners = new List<(float, float)>();
        var triangles = new List<int>();
        var open = new List<List<Run>>();
        // Sorted, because runs taken over from another area stand at the end of the list, whatever
        // their row.
        foreach (var row in runs.GroupBy(r => r.Row).OrderBy(g => g.Key))
        {
            var next = new List<List<Run>>();
            var here = row.OrderBy(r => r.From).ToList();
            foreach (var run in here)
            {
                // Strips that reach the row just above and share at least one column with this
                // run.
                var above = open.Where(s =>
                        s[^1].Row == run.Row - 1 && s[^1].From < run.To && run.From < s[^1].To
                    )
                    .ToList();
                // A strip goes on only if one run follows one strip. Where the area forks or two
                // arms meet, new strips begin, so none has to cover a gap.
                bool alone =
                    above.Count == 1
                    && here.Count(r => r.From < above[0][^1].To && above[0][^1].From < r.To) == 1;
                if (alone && IsStraight(above[0], run))
                    above[0].Add(run);
                else
                    next.Add([run]);
            }
            // What got no run in this row can't go on. New strips are added to the open ones only
            // after the whole row.
            foreach (var strip in open.Where(s => s[^1].Row < row.Key))
                Close(strip);
            open = [.. open.Where(s => s[^1].Row == row.Key), .. next];
        }
        open.ForEach(Close);
        return (corners, triangles);

        // Keeps only the first row's upper edge and the last row's lower edge; the rows between
        // are replaced by straight sides. A single run in row 3 from 2 to 5 becomes a rectangle
        // from (2, 3) to (5, 4).
        void Close(List<Run> strip)
        {
            var (first, last) = (strip[0], strip[^1]);
            int at = corners.Count;
            corners.AddRange([
                (first.From, first.Row),
                (first.To, first.Row),
                (last.To, last.Row + 1),
                (last.From, last.Row + 1),
            ]);
            triangles.AddRange([at, at + 1, at + 2, at, at + 2, at + 3]);
        }
    }

    /// <summary>
    /// Draws a line on either side from the first run to the next one and tests each run between,
    /// anew each time because the line moves with its end. Left edges of 10, 11, 14 fail: the line
    /// passes 12 in the middle, 1 off. A strip of one run always passes.
    /// </summary>
    static bool IsStraight(List<Run> strip, Run next)
    {
        var first = strip[0];
        float rows = next.Row - first.Row;
        foreach (var run in strip)
        {
            float way = (run.Row - first.Row) / rows;
            if (
                MathF.Abs(first.From + (next.From - first.From) * way - run.From) > .8f
                || MathF.Abs(first.To + (next.To - first.To) * way - run.To) > .8f
            )
                return false;
        }
        return true;
    }

    /// <summary>Where its number has the most room, and how much.</summary>
    public (int X, int Y, int Size) Number()
    {
        // A margin of one empty dot all round, so that the loops below can look left and up
        // without leaving the array.
        int width = Right - Left + 2,
            height = Bottom - Top + 2;
        int[] room = new int[width * height];
        foreach (var run in runs)
            for (int x = run.From; x < run.To; x++)
                room[(run.Row - Top + 1) * width + x - Left + 1] = 1;
        var best = (X: Left, Y: Top, Size: 0);
        // The largest square that ends at each dot
        for (int y = 1; y < height; y++)
        for (int x = 1; x < width; x++)
        {
            int at = y * width + x;
            if (room[at] == 0)
                continue;
            // A square grows only as far as its neighbours to the left, above and diagonally
            // allow: with 2, 2 and 1 there, this dot ends one of 2.
            room[at] = 1 + Math.Min(room[at - 1], Math.Min(room[at - width], room[at - width - 1]));
            // Half the size back from the last dot is the middle: a square of 3 that ends at
            // column 12 gives 11. Among equals the first from the top stays.
            if (room[at] > best.Size)
                best = (x + Left - 1 - room[at] / 2, y + Top - 1 - room[at] / 2, room[at]);
        }
        return best;
    }
}
