using System.Numerics;
using static Hemline.Garment;

namespace Hemline;

/// <summary>
/// Lets what a figure wears fit together: each layer is pushed inside the ones above it, the skin inside all, and what cannot be seen any
/// more is left out. Everything happens in the rest pose, so it is done once for each change of clothes.
/// </summary>
public static class Dressing
{
    internal const float ClothGap = 0.0050f;
    const float SkinGap = 0.0062f,
        SleeveGap = 0.0035f;

    /// <summary>A jumper is drawn in above its ribs, where the straight edges of a skirt's triangles would come through.</summary>
    const float RibGap = 0.009f;

    /// <summary>Hips keep so far off a skirt that is drawn in: the large triangles of both cut off the curve.</summary>
    const float HipGap = 0.030f;

    /// <summary>A foot turns in its trouser leg, and its heel would come through near the hem.</summary>
    const float HeelGap = 0.010f;

    /// <summary>Two pieces that the same coat pushes in would lie in one another but for this, and so would a blouse and its own collar.</summary>
    internal const float LayerGap = 0.004f;

    /// <summary>No side of a triangle stands out further between its corners.</summary>
    const float Bulge = 0.03f;

    /// <summary>Further outside than this, something is not meant to be covered: a wide trouser leg over a boot.</summary>
    const float ClothReach = 0.20f,
        SkinReach = 0.03f;

    /// <summary>The skin's part of the neck must meet the head whatever is worn.</summary>
    const float NeckAboveJoint = 0.047f;

    /// <summary>Here, below the joints of the hips, trousers have a cleft between their legs; thighs in them keep so far off its middle.</summary>
    const float CrotchBelowJoint = 0.110f,
        Cleft = 0.013f;

    /// <summary>Below the hips a coat and a skirt each have folds and a swing of their own.</summary>
    const float FoldGap = 0.020f,
        SwingGap = 0.055f;

    /// <summary>So far below a hem a skirt has its own width again.</summary>
    const float Widening = 0.30f;

    /// <summary>Until here it stays drawn in, or its folds would look over the hem.</summary>
    const float Peek = 0.025f;

    const float HemAboveFloor = Blob.Above + 0.003f;

    const float Ankle = 0.11f,
        Waist = 1.11f;

    static readonly string[] skin = ["Body", "Suit", "Leg"];

    /// <summary>Puts a piece on a figure, on a node of its own: bags hang from the hand, all else moves with the body. <see cref="Wear"/> then fits it.</summary>
    public static Model Add(Node figure, MeshFile piece)
    {
        var node = new Node(figure.World, figure) { Name = "Clothes", Layer = figure.Layer };
        if (piece.Spots.TryGetValue("carried", out var hold))
        {
            var carried = node.Add<Carried>();
            carried.Bone = "LHand";
            carried.Spot = hold;
            carried.Upright = true;
        }
        var model = node.Add<Model>();
        model.File = piece;
        return model;
    }

    /// <summary>
    /// Fits all models of one figure: its own and those of what it wears. Call it after every change of clothes; it takes a few
    /// milliseconds and touches no graphics.
    /// </summary>
    public static void Wear(IReadOnlyCollection<Model> models, Bones? bones)
    {
        var files = models.Select(m => m.File).OfType<MeshFile>().Distinct().ToList();
        var figure = files.Find(f => f.Meshes.Exists(m => m.Name == "Body")) ?? new();
        files.Remove(figure);
        var fitted = Fit(figure, files);
        var parts = models.SelectMany(m => m.Parts).ToList();
        foreach (var part in parts)
            if (
                fitted.TryGetValue(part.Data, out var fit)
                && (part.Data.Shapes.Length == 0 || skin.Contains(part.Name)) // a face is never touched
            )
                fit.Show(part);
        // or a hip that drops would push the hem into the floor
        foreach (var skirt in models.Where(static model => Swept(model) is not null))
            skirt.Lowest = HemAboveFloor;
        var body = (
            parts.Find(p => p.Name == "Leg") ?? parts.Find(p => p.Name == "Body")
        )?.Material;
        bool dressed = CoverSuit(files);
        foreach (var part in parts.Where(p => p.Name is "Foot" or "Suit"))
            if (body is not null && (part.Name == "Foot" || dressed))
                part.SharedMaterial = body;
            else if (part.Name == "Suit")
                part.SharedMaterial = Material.Parse(part.Data.Material);
        if (bones is null)
            return;
        bones.Lift = Lift(files);
        if (bones.Node.Get<FaceShapes>() is { } shapes)
            shapes.Carries = files.Exists(f => f.Spots.ContainsKey("carried"));
    }

    /// <summary>The part of the floor that lies below it, if it is a long skirt.</summary>
    public static (Vector2 Low, Vector2 High)? Swept(Model model) =>
        model.File is MeshFile file ? Garment.Of(file).Sweeps : null;

    /// <summary>
    /// Whether bust and hips are covered. Then whatever still shows of the bodysuit, behind a low back or through a slit, is drawn as skin.
    /// </summary>
    public static bool CoverSuit(IEnumerable<MeshFile> pieces)
    {
        Vector3 bust = new(0.05f, 1.27f, 0.05f),
            hip = new(0.05f, 0.93f, 0.03f);
        var covers = pieces.Select(Garment.Of).Where(g => g.Felt).ToList();
        return covers.Exists(g => g.Covers(bust)) && covers.Exists(g => g.Covers(hip));
    }

    /// <param name="figure">The undressed figure; its head, eyes and hair are not looked at.</param>
    /// <param name="pieces">What it wears.</param>
    /// <returns>One answer for each mesh of the pieces, and for the figure's skin.</returns>
    public static Dictionary<MeshData, Fitted> Fit(MeshFile figure, IEnumerable<MeshFile> pieces)
    {
        var worn = pieces.Select(Garment.Of).OrderBy(g => g.Layer).ToArray();
        var covers = worn.Where(g => g.Felt).ToArray();
        float Joint(string name, float other) =>
            figure.Skeleton is { } bones ? bones.Joints[Array.IndexOf(bones.Names, name)].Y : other;
        float neck = Joint("Neck", 9) + NeckAboveJoint,
            crotch = Joint("LThigh", 0) - CrotchBelowJoint;
        // Clothes give way to each other as they were baked, so none has to wait for another; the skin goes with what they have become.
        var clothes = worn.SelectMany(
                g => g.File.Meshes,
                (g, mesh) => (Of: g, Fit: new Fitted(mesh))
            )
            .ToArray();
        Parallel.ForEach(
            clothes.GroupBy(one => one.Of, one => one.Fit),
            piece => FitWorn([.. piece], piece.Key, covers)
        );
        var cloths = Array.ConvertAll(
            covers,
            cover => clothes.First(one => one.Of == cover).Fit.Vertices
        );
        var own = figure.Meshes.ConvertAll(mesh => new Fitted(mesh));
        Parallel.ForEach(own, fit => FitOwn(fit, worn, covers, cloths, neck, crotch));
        if (own.Find(static fit => fit.Mesh.Name == "Body") is { } body)
            foreach (
                var jewel in clothes
                    .Where(static one => one.Of.Over)
                    .GroupBy(one => one.Of, one => one.Fit)
            )
                Jewels.Sink([.. jewel], covers, body);
        var fitted = new Dictionary<MeshData, Fitted>();
        foreach (var fit in own.Concat(clothes.Select(one => one.Fit)))
            fitted[fit.Mesh] = fit;
        return fitted;
    }

    static void FitOwn(
        Fitted fit,
        Garment[] worn,
        Garment[] covers,
        Vertex[][] cloths,
        float neck,
        float crotch
    )
    {
        string name = fit.Mesh.Name;
        if (skin.Contains(name))
        {
            foreach (var cover in covers)
            {
                float folds = covers
                    .Where(g => g.Layer < cover.Layer && !g.Hangs && !g.IsShoe)
                    .Select(g => Folds(g, cover))
                    .DefaultIfEmpty()
                    .Max();
                Under(
                    fit,
                    cover,
                    new(SkinGap, folds, SkinReach + folds, -9, neck) { Deeper = 0.006f }
                );
            }
            if (Array.Exists(covers, c => !c.Hangs && !c.IsShoe && c.Hem < crotch))
                PartThighs(fit, crotch);
            Hide(fit, covers, static _ => -9, true);
            foreach (var skirt in covers)
            foreach (var cover in covers.Where(c => c.Gathers(skirt)))
                Gather(fit, cover, [], skirt);
            Lead(fit, covers, cloths, neck);
        }
        else if (name == "Foot" && worn.Any(g => g.File.Meshes.Exists(m => m.Name == "Foot")))
            Array.Fill(fit.Hidden, true);
        else if (name == "Stand") // shoes raise the dummy, not the plate that she stands on
        {
            float lift = Lift(worn.Select(g => g.File));
            foreach (ref var vertex in fit.Vertices.AsSpan())
                vertex.Place.Y -= lift;
        }
    }

    /// <summary>Where thighs touch, they would come out between the legs of trousers once these part.</summary>
    static void PartThighs(Fitted fit, float crotch)
    {
        foreach (ref var vertex in fit.Vertices.AsSpan())
        {
            float side = MathF.Abs(vertex.Place.X),
                share = Step(0, 0.004f, side) * Step(crotch + 0.010f, crotch, vertex.Place.Y);
            if (side < Cleft)
                vertex.Place.X += MathF.Sign(vertex.Place.X) * (Cleft - side) * share;
        }
    }

    static void FitWorn(Fitted[] meshes, Garment garment, Garment[] covers)
    {
        var above = Array.FindAll(covers, c => c.Layer > garment.Layer);
        if (garment.Over)
            Jewels.Lay(meshes, covers);
        else if (garment.Felt && above.Length > 0)
            Parallel.ForEach(meshes, fit => LayUnder(fit, garment, above));
        else if (garment.IsShoe)
            foreach (var trousers in above.Where(c => !c.Hangs && c.Hem < Ankle))
            foreach (var fit in meshes.Where(fit => fit.Mesh.Name != "Foot"))
                PushIn(fit, trousers, new(HeelGap, 0, SkinReach, Ankle, 9) { Heels = true });
    }

    /// <summary>How much the worn shoes raise the figure.</summary>
    public static float Lift(IEnumerable<MeshFile> pieces) =>
        pieces.Select(p => p.Spots.GetValueOrDefault("lift").X).DefaultIfEmpty().Max();

    static float Folds(Garment garment, Garment cover) =>
        !cover.Hangs ? 0
        : garment.Wide ? SwingGap
        : FoldGap;

    static void LayUnder(Fitted fit, Garment garment, Garment[] above)
    {
        float Low(Garment cover) =>
            cover.Gathers(garment) ? cover.Hem - 0.05f
            : garment.IsShoe ? Ankle
            : -9;
        float[] room = garment.Room(fit.Mesh);
        foreach (var (index, cover) in above.Index())
        {
            if (cover.Gathers(garment))
                Gather(fit, cover, room);
            Under(
                fit,
                cover,
                new(
                    cover.Gathers(garment) && !cover.IsCoat ? RibGap : ClothGap,
                    Folds(garment, cover),
                    ClothReach,
                    Low(cover),
                    9
                )
                {
                    Between = above[..index],
                    Room = room,
                    SleeveGap = SleeveGap,
                    ToMiddle = cover.Gathers(garment),
                },
                garment.Wide
            );
        }
        foreach (var coat in above.Where(cover => cover.IsCoat))
            Round(fit, coat);
        Hide(fit, above, cover => Low(cover) + 0.05f, !garment.Hangs);
        Lead(fit, above, null, 9);
    }

    /// <summary>
    /// Between two corners that lie inside a coat a side may still come through it, as at the waist, where the cloth goes in. Both give way.
    /// </summary>
    static void Round(Fitted fit, Garment coat)
    {
        var (all, corners) = (fit.Vertices, fit.Mesh.Triangles);
        var missing = new Dictionary<Vector3, float>(); // at a seam two corners share a place, and must stay together
        for (int i = 0; i < corners.Length; i++)
        {
            Vertex from = all[corners[i]],
                to = all[corners[i % 3 == 2 ? i - 2 : i + 1]];
            if (IsArm(from) || IsArm(to))
                continue;
            var middle = (from.Place + to.Place) / 2;
            float outside = coat.Distance(middle, out _) + ClothGap;
            if (outside <= 0 || outside > Bulge || coat.Presses(middle, coat.Kept(middle)) < 1)
                continue;
            foreach (var place in (ReadOnlySpan<Vector3>)[from.Place, to.Place])
                missing[place] = MathF.Max(outside, missing.GetValueOrDefault(place));
        }
        foreach (ref var vertex in all.AsSpan())
            if (missing.TryGetValue(vertex.Place, out float outside))
            {
                coat.Distance(vertex.Place, out var way);
                vertex.Place -= way with { Y = 0 } * outside;
            }
    }

    /// <summary>Lets what is still seen of a mesh move as the cloth over it, the lowest first.</summary>
    static void Lead(Fitted fit, Garment[] covers, Vertex[][]? cloths, float high)
    {
        var all = fit.Vertices;
        bool[] seen = fit.Seen();
        for (int i = 0; i < all.Length; i++)
        {
            if (!seen[i] || all[i].Place.Y > high - 0.045f)
                continue;
            float own = 1f;
            for (int k = 0; k < covers.Length && own > 0.01f; k++)
            {
                float share = own * covers[k].Leads(all[i]);
                if (share > 0.01f)
                    covers[k].Hold(ref all[i], share, true, cloths?[k]);
                own -= share;
            }
        }
    }

    /// <summary>How far inside its cover something lies, how much further at the knees, and between which heights it gives way.</summary>
    readonly record struct Push(float Gap, float FoldGap, float Reach, float Low, float High)
    {
        /// <summary>What lies between the two, and takes its room where it is: trousers take none from a collar.</summary>
        public Garment[] Between { get; init; } = [];

        /// <summary>How much further inside each corner lies, below a part of its own piece.</summary>
        public float[] Room { get; init; } = [];

        /// <summary>How much further inside sleeves lie: arms bend, and two of them never bend alike.</summary>
        public float SleeveGap { get; init; }

        /// <summary>How much further inside it lies about the shoulders, where an arm bends the cloth, if nobody looks in past the edge.</summary>
        public float Deeper { get; init; }

        /// <summary>
        /// A skirt's folds must keep their order round the figure. Pushed the shortest way they would turn over, and show their dark inside
        /// where a coat opens.
        /// </summary>
        public bool ToMiddle { get; init; }

        /// <summary>It is a low shoe, whose heel gives way down to the hem of the trousers.</summary>
        public bool Heels { get; init; }

        /// <summary>The share in which it gives way at this height.</summary>
        public float At(Vector3 place, float kept)
        {
            float low = Step(Low, Low + 0.05f, place.Y),
                heel = Heels ? Step(0.01f, -0.01f, place.Z) * Step(-0.015f, 0.005f, kept) : 0;
            return Step(High - 0.006f, High - 0.045f, place.Y) * MathF.Max(low, heel);
        }
    }

    static void Under(Fitted fit, Garment cover, Push push, bool wholly = false)
    {
        PushIn(fit, cover, push);
        if (!cover.Hangs)
            return;
        foreach (ref var vertex in fit.Vertices.AsSpan())
            if (!IsArm(vertex) && vertex.Place.Y < Hips)
                cover.Carry(ref vertex, wholly);
    }

    /// <summary>A skirt is drawn in under a coat, and widens again below its hem. Under a jacket it moves as that does.</summary>
    /// <param name="fit">The skirt, or the skin.</param>
    /// <param name="cover">The coat.</param>
    /// <param name="room">How much further in each corner of the skirt lies, so that its tiers stay over each other.</param>
    /// <param name="skirt">Given with the skin: what lies under it is drawn in with it, a little further, and moves as it does.</param>
    static void Gather(Fitted fit, Garment cover, float[] room, Garment? skirt = null)
    {
        bool[]? seen = skirt is null ? null : fit.Seen();
        for (int i = 0; i < fit.Vertices.Length; i++)
        {
            if (seen?[i] == false)
                continue;
            ref var vertex = ref fit.Vertices[i];
            float share = skirt is null ? 1 : Step(0, 0.03f, skirt.Kept(vertex.Place));
            if (share <= 0 || IsArm(vertex))
                continue;
            float drawn = share * Step(cover.Hem - Widening, cover.Hem - Peek, vertex.Place.Y);
            if (drawn > 0.01f)
                skirt?.Hold(ref vertex, drawn);
            float gap = skirt is null ? room[i] : HipGap;
            vertex.Place = Vector3.Lerp(vertex.Place, cover.Gathered(vertex.Place, gap), drawn);
            float held = cover.Hangs
                ? 0
                : share * Step(cover.Hem - 0.12f, cover.Hem - Peek, vertex.Place.Y);
            if (held > 0.01f)
                cover.Hold(ref vertex, held);
        }
    }

    static void PushIn(Fitted fit, Garment cover, Push push)
    {
        float reach = push.Reach;
        for (int corner = 0; corner < fit.Vertices.Length; corner++)
        {
            ref var vertex = ref fit.Vertices[corner];
            if (!cover.Sleeves && IsArm(vertex))
                continue;
            float kept = cover.Kept(vertex.Place);
            float share = cover.Presses(vertex.Place, kept) * push.At(vertex.Place, kept);
            if (share <= 0)
                continue;
            float gap =
                push.Gap
                + push.FoldGap * Step(Hips, Hips - 0.3f, vertex.Place.Y)
                + push.Deeper * Step(0.002f, 0.018f, kept) * Step(1.15f, 1.25f, vertex.Place.Y)
                + (IsArm(vertex) ? push.SleeveGap : 0);
            if (push.Room.Length > 0)
                gap += push.Room[corner];
            foreach (var between in push.Between)
                gap += LayerGap * Step(-0.060f, 0, between.Kept(vertex.Place));
            for (int i = 0; i < 3; i++)
            {
                float outside = cover.Distance(vertex.Place, out var way) + gap;
                if (outside <= 0 || outside > reach)
                    break;
                if (push.ToMiddle && !IsArm(vertex))
                    way = Vector3.Normalize(vertex.Place with { Y = 0 });
                else if (!IsArm(vertex)) // straight in, or the stripes of a tucked top would break off
                    way.Y *= Step(0.05f, 0.10f, MathF.Abs(vertex.Place.Y - Waist));
                vertex.Place -= way * (outside * share * Step(reach, reach * 0.7f, outside));
            }
        }
    }

    /// <summary>
    /// A triangle is left out when a piece covers its corners and, if it is large, what lies between them: it may span an open front. Where
    /// two pieces share it, as at the waist, all of its edges must lie under one or the other. Legs stay in as far as an opening shows them.
    /// </summary>
    static void Hide(Fitted fit, Garment[] covers, Func<Garment, float> low, bool legs)
    {
        const float large = 0.030f,
            fine = 0.012f;
        var (corners, all) = (fit.Mesh.Triangles, fit.Vertices);
        bool Lies(Garment cover, Vector3 at, bool isArm) =>
            at.Y > low(cover) && cover.Covers(at, isArm);
        bool Spans(Garment cover, int from, int to) =>
            Vector3.DistanceSquared(all[from].Place, all[to].Place) > large * large
            && !cover.Covers((all[from].Place + all[to].Place) / 2, IsArm(all[from]));
        bool IsShared(int from, int to)
        {
            var (a, b) = (all[from].Place, all[to].Place);
            int parts = (int)(Vector3.Distance(a, b) / fine) + 1;
            for (int i = 1; i < parts; i++)
            {
                var at = Vector3.Lerp(a, b, i / (float)parts);
                if (!Array.Exists(covers, cover => Lies(cover, at, IsArm(all[from]))))
                    return false;
            }
            return true;
        }

        // One bit for each piece that covers a corner.
        int[] covered = new int[all.Length];
        for (int i = 0; i < all.Length; i++)
        for (int k = 0; k < covers.Length; k++)
            if (Lies(covers[k], all[i].Place, IsArm(all[i])) && !(legs && covers[k].Bares(all[i])))
                covered[i] |= 1 << k;
        for (int i = 0; i < fit.Hidden.Length; i++)
        {
            int a = corners[3 * i],
                b = corners[3 * i + 1],
                c = corners[3 * i + 2],
                together = covered[a] & covered[b] & covered[c];
            for (int k = 0; k < covers.Length && !fit.Hidden[i]; k++)
                fit.Hidden[i] =
                    (together >> k & 1) > 0
                    && !(
                        Spans(covers[k], a, b) || Spans(covers[k], b, c) || Spans(covers[k], c, a)
                    );
            fit.Hidden[i] |=
                together == 0
                && covered[a] != 0
                && covered[b] != 0
                && covered[c] != 0
                && IsShared(a, b)
                && IsShared(b, c)
                && IsShared(c, a);
        }
    }
}
