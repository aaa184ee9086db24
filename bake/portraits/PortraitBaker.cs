namespace Bake;

/// <summary>Photographs of people: clients, the strangers in leaderboards, and each hairstyle for the make-up table.</summary>
sealed class PortraitBaker : Baker
{
    const int Strangers = 50;

    public override string[] Code =>
        ["bake/portraits", "bake/figures", "bake/garments", "bake/geometry", "bake/picture"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var room = new Lazy<Showroom>(() => new(content, new(content)));
        var faces = Baked.Key([.. content.Files("figures").Select(content.Text)]);
        foreach (var client in Cast.Clients(content))
        {
            string[] inputs = [faces, client.ToString(), .. client.Dress];
            yield return Photo(
                $"client_avatar_{client.Client:D2}",
                client,
                Portrait.Avatar,
                inputs
            );
            yield return Photo(
                $"client_preview_{client.Client:D2}",
                client,
                Portrait.Standing,
                inputs
            );
        }
        foreach (var stranger in Passers.By(content, Strangers))
            yield return Photo(
                $"RankIcons/{stranger.Name}",
                stranger,
                Portrait.Avatar,
                [faces, stranger.ToString()]
            );
        foreach (var model in Passers.Hairstyles(content))
            yield return Photo(
                $"icon_{model.Name}",
                model,
                Portrait.Hair,
                [faces, model.ToString()]
            );

        Job Photo(string path, Person who, Portrait portrait, string[] inputs) =>
            new(path + ".png", inputs, () => portrait.Take(room.Value, who));
    }
}
