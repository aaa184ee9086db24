namespace Hemline;

/// <summary>The photos in the player's phone, and the likes that they gain while she is away.</summary>
public sealed partial class GameGLDRoleProfileUnit
{
    readonly Dictionary<string, Texture> phoneTextures = [];

    List<GameGLDRolePhoneBean> Photos => GLDStateModel.CurRolePhoneBeans;

    public List<GameGLDRolePhoneBean> GetAllPhoneBeans() => Photos;

    /// <summary>The oldest photo makes room, unless a promotion still needs it.</summary>
    public void AddPhoneBean(GameGLDRolePhoneBean photo, bool save)
    {
        string? needed = GLDStateModel
            .MissionData.CurSelfieMissionBeans.FirstOrDefault()
            ?.photoFileName;
        foreach (
            var old in Photos
                .Where(p => p.PhoneId != needed)
                .Take(Photos.Count - GameGLDConfig.PHONE_MAX_IDLE_COUNT + 1)
                .ToList()
        )
            RemovePhoneBean(old, save: false);
        Photos.Add(photo);
        SaveIf(save);
    }

    public bool RemovePhoneBean(GameGLDRolePhoneBean photo, bool save) =>
        RemovePhoneBean(photo.PhoneId, save);

    public bool RemovePhoneBean(string id, bool save)
    {
        if (Photos.Find(p => p.PhoneId == id) is not { } photo)
            return false;
        KVShot.Delete(PhotoFile(id));
        Photos.Remove(photo);
        SaveIf(save);
        return true;
    }

    public static string PhotoFile(string id) => Path.Combine(Files.Data, id + ".png");

    /// <summary>The picture of a file, kept until <see cref="CleanPhoneTextures"/>. Null when the file is missing or damaged.</summary>
    public Texture? CreatePhoneTexture(string path)
    {
        if (phoneTextures.GetValueOrDefault(path).Live() is { } known)
            return known;
        return KVShot.LoadTexture(path) is { } read ? phoneTextures[path] = read : null;
    }

    public void CleanPhoneTextures()
    {
        foreach (var texture in phoneTextures.Values)
            texture.Destroy();
        phoneTextures.Clear();
    }

    /// <summary>Called at every start: after half an hour away, all absences counted, a photo gains likes.</summary>
    public void calculateIdleLike()
    {
        // A first session that was killed has left no time of its end.
        if (GLDStateModel.IsNewInstalled || Owner.LastActiveTime == default)
            return;
        // A clock that was set back must not keep the likes away for years.
        double away = Math.Max((GameGlobalData.Now - Owner.LastActiveTime).TotalSeconds, 0);
        if (away + Other.outlineTime > GameGLDConfig.IDLE_LIKES_OUTLINE_TIME)
        {
            Other.outlineTime = 0;
            GLDStateModel.IsNeedLikePhone = true;
        }
        else
            Other.outlineTime += (int)away;
        // Counted once: a game that is killed leaves no other time for the next start.
        GLDStateModel.LastActiveTime = GameGlobalData.Now;
        Owner.SaveState();
    }
}
