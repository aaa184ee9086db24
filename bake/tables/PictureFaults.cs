/*
 * Compares the names of files that the bakers would write with the names that the rows of the
 * tables lead to, and yields a line for each name without a file. Only names count, without folder
 * or extension, and upper and lower case differ.
 */
using Hemline;

namespace Bake;

/// <summary>Looks for pictures and clothes that rows stand for, but that nothing is baked into.</summary>
static class PictureFaults
{
    public static IEnumerable<string> Find(Content content)
    {
        var baked = Program
            .Found<Baker>()
            .SelectMany(baker => baker.Jobs(content))
            .Select(job => Path.GetFileNameWithoutExtension(job.Path))
            .ToHashSet();
        return Wanted().Where(name => !baked.Contains(name)).Select(name => $"no picture '{name}'");
    }

    /// <summary>
    /// The patterns have to match the bakers' file names exactly: client index 7 wants
    /// client_avatar_07, and a venue whose enum value is 2 wants mini_venue3 and big_venue3.
    /// </summary>
    static IEnumerable<string> Wanted() =>
        [
            .. GLDSync.Items.data.Select(item => item.ID),
            .. from client in GLDSync.Client.data
            from kind in (string[])["avatar", "avatar_bg", "preview"]
            select $"client_{kind}_{client.ClientIndex:D2}",
            .. from brand in GLDSync.Brand.data
            from kind in (string[])["catalogs", "shelt", "logo"]
            select $"{kind}_{brand.ResName}",
            .. from venue in GLDSync.Venue.data
            from size in (string[])["mini", "big"]
            select $"{size}_venue{(int)venue.Type + 1}",
            .. GLDSync.OOTD.data.Select(row => row.ImageName),
            .. GLDSync.Outfit.data.Select(row => row.ImageName),
            .. GLDSync.GeneralRankNames.data.Select(row => row.LeagueNumberName),
            .. GLDSync.ColoringPicture.data.Select(row => row.PictureFile),
        ];
}
