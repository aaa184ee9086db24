namespace Hemline;

/// <summary>A person without clothes on this node: skeleton, body, hair, and a living face.</summary>
public sealed class FigureModel : Component
{
    Model? person,
        hair;

    public FigureLook Look { get; private set; } = new();
    public Model Person =>
        person.Live() ?? throw new InvalidOperationException("nobody is shown yet");

    public void Show(FigureLook look)
    {
        var bones = Node.Get<Bones>() ?? Node.Add<Bones>();
        var body = Resources.Load<MeshFile>($"figures/{look.Body}");
        var style = Resources.Load<MeshFile>($"hair/hair_{look.Hair:D3}");
        if (body?.Skeleton is null)
            return;
        Look = look;
        person ??= Node.Add<Model>();
        hair ??= Node.Add<Model>();
        bones.Body = look.Body;
        Hang(bones, body.Skeleton, style);
        _ = Node.Get<HandRoom>() ?? Node.Add<HandRoom>();
        _ = Node.Get<Springs>() ?? Node.Add<Springs>();
        person.File = body;
        hair.File = style;

        var paint = new FigurePaint(person.Find);
        paint.Show(look);
        paint.HairColour(hair.Parts, look.HairColour);
        Shape(Node.Get<FaceShapes>() ?? Node.Add<FaceShapes>(), look.Face);
    }

    /// <summary>Hair that does not simply hang, such as a ponytail, brings its own joints, and tells which ears it covers.</summary>
    public static void Hang(Bones bones, SkeletonData skeleton, MeshFile? hair)
    {
        var spots = hair?.Spots ?? [];
        string[] names = skeleton.Names;
        bones.Data = new(
            names,
            skeleton.Parents,
            [.. names.Zip(skeleton.Joints, (name, at) => spots.GetValueOrDefault(name, at))]
        );
        bones.HairLies = spots.ContainsKey("lies");
        bones.HairBefore = spots.ContainsKey("before");
        bones.UnderHair =
        [
            .. Enumerable
                .Range(0, names.Length)
                .Where(bone => spots.ContainsKey("over" + names[bone])),
        ];
    }

    /// <summary>Gives somebody their face's shape, where no animator plays it, and their build.</summary>
    public static void Shape(FaceShapes face, int number)
    {
        if (ClipData.Load($"faces/customer_{number:D3}") is not { } clip)
            return;
        foreach (var track in clip.Tracks)
            face[track.Target] = track.Values[0].X;
        if (face.Node.Get<Bones>() is { } bones)
            FigureBuild.Of(clip).Apply(bones);
    }
}
