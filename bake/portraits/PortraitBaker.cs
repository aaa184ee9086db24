namespace Bake;

/// <summary>Photographs of people: clients, the strangers in leaderboards, and each hairstyle for the make-up table.</summary>
sealed class PortraitBaker : Baker
{
    const int Strangers = 50;

    public override string[] Code =>
        ["bake/portraits", "bake/figures", "bake/garments", "bake/geometry", "bake/picture"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var wardrobe = new Wardrobe(content);
        var room = new Lazy<Showroom>(() => new(content, wardrobe));
        var hair = HairStyle.All(content).ToDictionary(style => style.Number, style => style.Text);
        foreach (var client in Cast.Clients(content))
        {
            yield return Photo($"client_avatar_{client.Client:D2}", client, Portrait.Avatar);
            yield return Photo($"client_preview_{client.Client:D2}", client, Portrait.Standing);
        }
        foreach (var stranger in Passers.By(content, Strangers))
            yield return Photo($"RankIcons/{stranger.Name}", stranger, Portrait.Avatar);
        foreach (var model in Passers.Hairstyles(content))
            yield return Photo($"icon_{model.Name}", model, Portrait.Hair);

        Job Photo(string path, Person who, Portrait portrait) =>
            new(
                path + ".png",
                [
                    who.ToString(),
                    hair[who.Look.Hair],
                    .. who.Dress.Select(id => id + wardrobe.Recipe(id)?.Text),
                ],
                () => portrait.Take(room.Value, who)
            );
    }
}
