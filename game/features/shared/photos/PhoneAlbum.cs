using System.Collections;

namespace Hemline;

/// <summary>Files photos in the gallery of the player's phone: first the picture's file, then its record.</summary>
public static class PhoneAlbum
{
    static long lastTicks;

    /// <summary>A record for a photo of this moment, which gains likes while the player is away. It is not in the gallery yet.</summary>
    public static GameGLDRolePhoneBean NewPost(int likes)
    {
        var taken = GameGLDControl.Instance!.RoleProfileUnit.GetAllPhoneBeans();
        // Photos of one moment must not share a file.
        lastTicks = Math.Max(GameGlobalData.Now.Ticks, lastTicks + 1);
        while (taken.Exists(static post => post.PhoneId == $"Phone_{lastTicks}"))
            lastTicks++;
        return new()
        {
            PhoneId = $"Phone_{lastTicks}",
            Likes = likes,
            addLikePre = GameGLDConfig.IDLE_LIKES_PRE,
        };
    }

    /// <summary>
    /// Stores a photo and adds its record, saved. That goes on when the caller's screen closes, and the photo may be freed at once. A
    /// photo that cannot be written gets no record.
    /// </summary>
    /// <param name="copy">The name of a second file with the same picture.</param>
    /// <param name="filed">Runs inside the save that adds the record, for what the photo ends or pays.</param>
    /// <returns>What a routine yields to wait until it is over.</returns>
    public static Routine File(
        GameGLDRolePhoneBean post,
        Texture photo,
        Filter? filter = null,
        string? copy = null,
        Action? filed = null
    )
    {
        string[] names = copy is null ? [post.PhoneId] : [post.PhoneId, copy];
        var file = new PhotoFile(photo, filter, [.. names.Select(PhotoDrafts.NameFor)]);
        return KivoMainController.Instance.StartRoutine(AddWhenWritten(post, file, filed));
    }

    /// <summary>
    /// Adds the record of a photo whose file was begun before, as a draft. It belongs into the save that ends what the photo shows. After
    /// that save the file is settled.
    /// </summary>
    public static void Add(GameGLDRolePhoneBean post, PhotoFile file)
    {
        if (file.IsWritten)
            GameGLDControl.Instance?.RoleProfileUnit.AddPhoneBean(post, save: true);
    }

    static IEnumerator AddWhenWritten(GameGLDRolePhoneBean post, PhotoFile file, Action? filed)
    {
        yield return file;
        if (!file.IsWritten || GameGLDControl.Instance is not { } game)
            yield break;
        game.Together(() =>
        {
            Add(post, file);
            filed?.Invoke();
        });
        file.Settle();
    }
}
