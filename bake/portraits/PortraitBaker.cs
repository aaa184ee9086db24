/*
 * Lists the jobs for portraits: clients and the showman as a face and from head to toe, strangers
 * as a face, and models for their hair. Photo joins a person with a Portrait, whose Take runs only
 * when the job is made. The jobs share one Showroom, which also tells them the inputs and files
 * they depend on.
 */
namespace Bake;

/// <summary>Photographs of people: clients, the strangers in leaderboards, and each hairstyle for the make-up table.</summary>
sealed class PortraitBaker : Baker
{
    const int Strangers = 50;

    /// <summary>The designer of runway events and tours. Each of the two has a name of its own for his face.</summary>
    const string Showman = "TimeLimitDesigner";

    public override IEnumerable<Job> Jobs(Content content)
    {
        var room = new Showroom(content, new(content));
        foreach (var client in Cast.Clients(content))
        {
            yield return Photo($"client_avatar_{client.Client:D2}", client, Portrait.Avatar);
            yield return Photo(
                $"client_preview_{client.Client:D2}",
                client,
                Portrait.Standing(client.Client)
            );
        }
        var showman = Cast.Others(content).First(static person => person.Name == Showman) with
        {
            Dress = DesignerOutfits.Of(content, Showman).First(),
        };
        const string face = "client_avatar_time_limit.png";
        yield return Photo("client_avatar_time_limit", showman, Portrait.Avatar);
        // This takes no new photograph but hands out the finished avatar under a second name. Uses
        // has to name that picture, as the job has no inputs of its own.
        yield return new("icon_earth_002.png", [], () => content.Oven.Read(face)) { Uses = [face] };
        yield return Photo("client_preview_time_limit", showman, Portrait.Tall);
        foreach (var stranger in Passers.By(content, Strangers))
            yield return Photo($"RankIcons/{stranger.Name}", stranger, Portrait.Avatar);
        foreach (var model in Passers.Hairstyles(content))
            yield return Photo($"icon_{model.Name}", model, Portrait.Hair);

        // The inputs hold the person's description and the movement of the pose, so a change in
        // either shows there without a photograph being taken.
        Job Photo(string path, Person who, Portrait portrait) =>
            new(
                path + ".png",
                [who.ToString(), .. room.Movement(portrait.Pose).Inputs],
                () => portrait.Take(room, who)
            )
            {
                Uses = [.. room.FilesOf(who)],
            };
    }
}
