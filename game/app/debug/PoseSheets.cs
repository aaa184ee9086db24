using System.Collections;

namespace Hemline;

/// <summary>
/// Photographs two clients, one in light clothes and one in dark, in all poses of a venue, cut as the photo shoot cuts them. The sheets go
/// into "poses" in the player's folder.
/// </summary>
sealed class PoseSheets(KivoRoleControl roles, GameGLDControl game, Node venue, Camera camera)
{
    const int Poses = 6,
        Columns = 4,
        Side = 480;

    /// <summary>The photo is a square of this share of the screen's height, so far above its lower edge.</summary>
    const float Share = .8f,
        Bottom = .15f;

    static readonly (string Client, string[] Outfit)[] models =
    [
        ("NPC3", ["romantic_dress_001_002", "romantic_shoes_005_002", "bag_004_001"]),
        (
            "NPC1",
            ["glam_coat_001_001", "glam_shirt_002_002", "glam_pants_003_001", "glam_shoes_001_001"]
        ),
    ];

    /// <summary>The clips of a double date go by the names of others.</summary>
    static readonly (string Clips, float X)[] pair = [("date_left", .33f), ("date_right", -.33f)];

    /// <param name="clips">The name of six clips without their number, as "event03_pose"; "date" for the poses of two.</param>
    /// <param name="outfit">Worn by the second client in place of her own.</param>
    public IEnumerator Take(string name, string clips, string[] outfit)
    {
        var people = models
            .Select(
                (model, i) => Call(model.Client, i > 0 && outfit.Length > 0 ? outfit : model.Outfit)
            )
            .ToArray();
        bool together = clips == "date";
        if (together)
            people[0].Dress.StandBeside(people[1].Dress);
        int cells = together ? Poses : Poses * people.Length,
            columns = together ? Poses / 2 : Columns;
        using var sheet = new Texture(columns * Side, cells / columns * Side);
        for (int cell = 0; cell < cells; cell++)
        {
            foreach (var (i, person) in people.Index())
            {
                person.Node.Active = together || i == cell % 2;
                person.Node.Position = new(together ? pair[i].X : 0, 0, 0);
                if (person.Node.Active)
                    person.Animation.Play(
                        together ? $"{pair[i].Clips}{cell + 1:D2}" : $"{clips}{cell / 2 + 1:D2}"
                    );
            }
            yield return Wait.Seconds(1.4);
            foreach (var person in people)
                person.Node.FirstBelow<FaceShapes>(true)?.Pose();
            Shoot(sheet, cell % columns * Side, sheet.Height - (cell / columns + 1) * Side);
        }
        KVShot.SaveTextureToPersistentDataPath(sheet, $"poses/{name}");
        foreach (var person in people)
            person.Node.Destroy();
        Log.Plain($"the poses of {name} are taken");
    }

    KivoRoleEntity Call(string client, string[] outfit)
    {
        var person = roles.CreateTempRole("client", client, venue)!;
        game.CharacterUnit.UpdateClientRole(
            person,
            game.CharacterUnit.GetClientBeanByID(client)!,
            [.. outfit]
        );
        var phone = new Node(person.World, person.Animation.Node)
        {
            Name = "phone",
            Active = false,
        };
        phone.Add<Model>().Mesh = "props/phone_woman";
        return person;
    }

    void Shoot(Texture sheet, int left, int bottom)
    {
        const int Height = (int)(Side / Share);
        using var screen = new Target(Side, Height);
        camera.Render(screen);
        using var photo = screen.Cut(0, (int)(Height * Bottom), Side, Side);
        for (int y = 0; y < Side; y++)
            Array.Copy(
                photo.Pixels,
                y * Side * 4,
                sheet.Pixels,
                ((bottom + y) * sheet.Width + left) * 4,
                Side * 4
            );
    }
}
