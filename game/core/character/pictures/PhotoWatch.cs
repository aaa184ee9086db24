using System.Diagnostics;

namespace Hemline;

/// <summary>Finds photos that outlive the screen that took them: nobody will ever free their pixels. Only tours look.</summary>
static class PhotoWatch
{
    /// <summary>A screen that closes has so many seconds to free its photos.</summary>
    const double Patience = .5;

    static readonly List<(Texture Photo, World World, string Takers)> photos = [];
    static double rested;

    static bool IsAtRest =>
        GameGlobalData.Instance
            is { CurHomeSate: HomeState.Normal, CurSceneID: KivoSceneID.CoverPage }
        && !KivoMainController.isPopupShowing;

    public static void Add(Texture photo)
    {
        if (!Device.IsDriven)
            return;
        photos.Add((photo, Host.Current.World, Takers()));
        Inspect.Faults[nameof(PhotoWatch)] = () => Look(Host.Current.World);
    }

    /// <summary>Tells of a photo that is still there while the player rests at home, or null.</summary>
    static string? Look(World world)
    {
        photos.RemoveAll(shot => shot.Photo.IsGone || shot.World != world); // a killed game frees nothing
        if (photos.Count == 0 || !IsAtRest)
            rested = world.Time;
        return world.Time - rested > Patience
            ? $"nobody freed the photo of {photos[0].Takers}"
            : null;
    }

    /// <summary>The classes that asked for it, the nearest first.</summary>
    static string Takers() =>
        string.Join(
            " < ",
            new StackTrace()
                .GetFrames()
                .Select(static frame => frame.GetMethod()?.DeclaringType)
                .Select(static type => (type?.DeclaringType ?? type)?.Name)
                .Distinct()
                .Skip(2)
                .Take(4)
        );
}
