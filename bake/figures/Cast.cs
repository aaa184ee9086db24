using System.Globalization;
using System.Numerics;

namespace Bake;

/// <summary>Everybody whom the game shows by name, with the numbers of their looks.</summary>
public sealed record Person(
    string Name,
    FaceRecipe Face,
    int Hair,
    Vector3 HairColour,
    int Eyes,
    int Lashes,
    int Lips,
    int Shadow
)
{
    public string[] Dress { get; init; } = [];

    /// <summary>Multiplies the skin's colour; players may choose it.</summary>
    public Vector3 Tint { get; init; } = Vector3.One;

    /// <summary>Number in the names of the client's pictures.</summary>
    public int Client { get; init; }
}

static class Cast
{
    public static IEnumerable<Person> Clients(Content content)
    {
        var faces = Faces(content);
        var dyes = Dyes(content);
        foreach (var row in Rows(content.Text("tables/clients.csv")))
            if (faces.TryGetValue(Whole(row, "FaceshapeIndex"), out var face))
                yield return Read(
                    row["ClientID"],
                    row,
                    face,
                    dyes,
                    "HairShape",
                    "HairColor",
                    "EyecolorIndex",
                    "EyelashIndex",
                    "LipstickColorIndex"
                ) with
                {
                    Client = Whole(row, "ClientIndex"),
                    Dress = Words(row["DressIds"]),
                };
    }

    public static IEnumerable<Person> Players(Content content)
    {
        var faces = Faces(content);
        var dyes = Dyes(content);
        foreach (var row in Rows(content.Text("figures/people.csv")))
            yield return Read(
                row["Role"],
                row,
                faces[Whole(row, "Face")],
                dyes,
                "Hair",
                "HairColour",
                "Eyes",
                "Lashes",
                "Lips"
            ) with
            {
                Shadow = Whole(row, "Shadow"),
                Dress = Words(row["Dress"]),
                Tint = Words(row["Tint"]) is { Length: 3 } tint
                    ? Hemline.SkinTone.On(new(Number(tint[0]), Number(tint[1]), Number(tint[2])))
                    : Vector3.One,
            };
    }

    static Person Read(
        string name,
        Dictionary<string, string> row,
        FaceRecipe face,
        Vector3[] dyes,
        string hair,
        string colour,
        string eyes,
        string lashes,
        string lips
    ) =>
        new(
            name,
            face,
            Whole(row, hair),
            dyes[Whole(row, colour) - 1],
            Whole(row, eyes),
            Whole(row, lashes),
            Whole(row, lips),
            0
        );

    static Dictionary<int, FaceRecipe> Faces(Content content) =>
        FaceBook.Read(content).ToDictionary(f => f.Recipe.Number, f => f.Recipe);

    static Vector3[] Dyes(Content content) =>
        [
            .. Rows(content.Text("figures/hair_dyes.csv"))
                .Select(r => new Vector3(Number(r["Red"]), Number(r["Green"]), Number(r["Blue"]))),
        ];

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static int Whole(Dictionary<string, string> row, string column) =>
        int.Parse(row[column], CultureInfo.InvariantCulture);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Only the last columns of these sheets are in quotes, and nothing reads them here.</summary>
    static IEnumerable<Dictionary<string, string>> Rows(string text)
    {
        var lines = text.Split(
            '\n',
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries
        );
        var columns = lines[0].Split(',');
        foreach (var line in lines.Skip(1))
            yield return columns.Zip(line.Split(',')).ToDictionary(c => c.First, c => c.Second);
    }
}
