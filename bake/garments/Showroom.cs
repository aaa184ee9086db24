/*
 * Puts one person with a chosen set of garments into a Studio scene, frozen at one moment of a
 * clip or in a still pose. Show gathers the person's own meshes and the baked garments, has
 * Hemline fit them to each other, and drops the triangles that the fitting hides. Posed turns the
 * same movement and time into one set of bone matrices, which all fitted meshes share. Carried
 * things skip the fitting result and hang from the left hand instead.
 */
using System.Numerics;

namespace Bake;

/// <summary>Dressed people before the studio's lens, in the poses of the game, fitted as the game fits them.</summary>
sealed class Showroom(Content content, Wardrobe wardrobe)
{
    readonly Dressing people = new(content);
    readonly MotionBook book = MotionBaker.Read(content);

    /// <summary>The baked files that it takes to show somebody in their own clothes.</summary>
    public IEnumerable<string> FilesOf(Person who) =>
        [.. Dressing.FilesOf(who), .. who.Dress.SelectMany(wardrobe.FilesOf)];

    /// <summary>The clip of this name, or one that holds the pose.</summary>
    public ClipPlan Movement(string name) =>
        book.Clips.GetValueOrDefault(name)
        ?? new(1)
        {
            Keys = { new(0, book.Poses[name], false) },
            Sway = 0,
            Breath = 0,
        };

    /// <summary>Somebody who wears these items, a moment into a clip or in a pose.</summary>
    public Studio Show(
        Person who,
        IEnumerable<string> ids,
        string movement,
        float time = 0,
        FaceState? mood = null
    )
    {
        // Held as an array because its meshes come back below, as keys into the fitted result and
        // in the search for carried things.
        var worn = ids.Select(wardrobe.Baked).ToArray();
        // The left hand closes as soon as any garment has a "carried" spot; the right hand's grip
        // comes from the movement at this time.
        var face = (mood ?? Moods.Calm with { Smile = 0.5f }) with
        {
            GripL = worn.Any(f => f.Spots.ContainsKey("carried")) ? 1 : 0,
            GripR = new Actor(Movement(movement), who.Face.Body).Grip(time),
        };
        var bare = people.Exhibits(who, face).ToArray();
        var body = who.Face.Body;
        var figure = new MeshFile
        {
            Meshes = [.. bare.Select(e => e.Mesh)],
            Skeleton = body.Skeleton(),
        };
        var fitted = Hemline.Dressing.Fit(figure, worn);

        var skin = bare.First(e => e.Mesh.Name == "Body").Look;
        var clothes = worn.SelectMany(f => f.Meshes)
            .Select(m => new Exhibit(m, m.Name == "Foot" ? skin : wardrobe.Look(m)));
        var studio = new Studio();
        var bones = Posed(movement, time, who.Face);
        var place = Matrix4x4.CreateTranslation(0, Hemline.Dressing.Lift(worn), 0);
        bool dressed = Hemline.Dressing.CoverSuit(worn);
        // A carried thing gets no bones. Its spot is taken through the left hand's matrix and only
        // the resulting point is used, so it follows the hand's position but does not tilt with
        // it.
        foreach (var exhibit in bare.Concat(clothes))
            if (
                worn.FirstOrDefault(f => f.Meshes.Contains(exhibit.Mesh))
                    ?.Spots.TryGetValue("carried", out var hold) == true
            )
                studio.Add(
                    new(exhibit.Mesh, exhibit.Look)
                    {
                        Place =
                            Matrix4x4.CreateTranslation(
                                Vector3.Transform(hold, bones[(int)Bone.LHand])
                            ) * place,
                    }
                );
            else
                studio.Add(
                    new(
                        Left(fitted[exhibit.Mesh]),
                        dressed && exhibit.Mesh.Name == "Suit" ? skin : exhibit.Look
                    )
                    {
                        Bones = bones,
                        Place = place,
                    }
                );
        return studio;
    }

    /// <summary>
    /// Hidden has one flag per triangle, and three corners share it: corners 6, 7 and 8 all ask for
    /// Hidden[2]. The vertices stay complete, so the remaining indices still hold.
    /// </summary>
    static MeshData Left(Hemline.Fitted fitted) =>
        new(
            fitted.Mesh.Name,
            fitted.Vertices,
            [.. fitted.Mesh.Triangles.Where((_, corner) => !fitted.Hidden[corner / 3])]
        );

    Matrix4x4[] Posed(string movement, float time, FaceRecipe who)
    {
        // What hangs on springs hangs still here.
        var puppet = new Actor(Movement(movement), who.Body).At(time);
        var bones = new Bones { Data = puppet.Skeleton };
        puppet.Turns.CopyTo(bones.Turns, 0);
        puppet.Shifts.CopyTo(bones.Shifts, 0);
        // Comes after the copying, which would overwrite turns or shifts set earlier, and before
        // Refresh, so that the matrices are read last.
        who.Build.Apply(bones);
        bones.Refresh();
        return bones.Matrices;
    }
}
