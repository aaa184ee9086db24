namespace Hemline;

/// <summary>The game's recordings.</summary>
public sealed class GameAudioData : KivoAudioBaseData
{
    public const string BG_ACTIVITIES = "bgm/activities",
        BG_Booking = "bgm/street_ambiance",
        BG_Booking_Sea = "bgm/sea_ambiance";

    /// <summary>The sounds whose recording does not follow from their number.</summary>
    static readonly Dictionary<KivoAudioID, string> named = new()
    {
        [KivoAudioID.Button_Click_01] = "1.01",
        [KivoAudioID.Time_Limit_WOW] = "wow",
        [KivoAudioID.AgeGate_Scroll] = "machinery",
        [KivoAudioID.NewCameraMove] = "new_camera_move",
        [KivoAudioID.Fireworks] = "fireworks",
        [KivoAudioID.Camera] = "camera",
    };

    protected override void InitAudioDatas()
    {
        foreach (var id in Enum.GetValues<KivoAudioID>())
            if (id != KivoAudioID.None)
                AddAudioData(
                    id,
                    "sound_effect/"
                        + (named.TryGetValue(id, out string? name) ? name : $"1.{(int)id % 100:00}")
                );
    }

    /// <summary>One tune goes with all scenes; some play their own besides.</summary>
    public static string GetSceneBgMusicID(KivoSceneID scene) => BG_ACTIVITIES;
}
