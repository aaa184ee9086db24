namespace Hemline;

/// <summary>What every button does that gives something for a video. Origin and kind are for analytics.</summary>
public static class VideoOffer
{
    public const string Sparkle = "Particle_System_PoseUnlock_003";

    /// <param name="isSeen">False for a button that is still hidden: its owner reports it when it shows.</param>
    public static void Offer(
        this RvButtonStateControl video,
        RvLockableItemData item,
        object origin,
        string kind,
        Action watched,
        bool isSeen = true
    )
    {
        video.onReqRvCall = () => DDNA.RvWatched(origin, kind);
        video.onTempUnlocked = watched;
        video.InitState(item);
        if (isSeen && video.IsLocked)
            DDNA.RvImpression(origin, kind);
    }

    public static void Celebrate(Node over)
    {
        KivoLoad.Instantiate(Sparkle, over);
        KivoAudio.PlaySound(KivoAudioID.DU_Finish_Item_Click_115);
    }
}
