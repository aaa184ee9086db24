/*
 * Holds the player's settings and changes them through a model. SettingsStateData is the plain
 * record with its defaults, and SettingsStateModel reads from it and writes to it. Each setter
 * follows the same path: change _data, then return what Save answers, so a new setter has to end
 * with Save as well.
 */
namespace Hemline;

/// <summary>The player's settings, as they are kept.</summary>
public sealed class SettingsStateData : IStateData
{
    public bool sound = true;
    public bool music = true;
    public bool vibration = true;
    public bool noAds;
    /// <summary>
    /// Null until SetLanguage is called or a stored value is loaded.
    /// </summary>
    public string? language;
    public List<GenericPropertyData> properties = [];

    public string GetStateName() => "settingsState";

    public string ToLogString() =>
        $"SettingsStateData: Sound:{sound}, Music:{music}, Vibration:{vibration}, NoAds:{noAds},\n\tProperties:{properties.ArrayString()}";

    public object Clone()
    {
        var copy = (SettingsStateData)MemberwiseClone();
        // MemberwiseClone copies only the reference to the list; without this step, adding a
        // property to the copy would change the source too.
        copy.properties = properties.Clone();
        return copy;
    }
}

/// <summary>Every change is saved at once; false when it could not be stored.</summary>
public sealed class SettingsStateModel : StateModel<SettingsStateData>
{
    /// <summary>
    /// The key under which the flag lies in the properties. With another text, flags stored before
    /// would no longer be found.
    /// </summary>
    const string EligibleProperty = "eligibleForPromotion";

    public bool VibrationOn => _data.vibration;
    public bool SoundOn => _data.sound;
    public bool MusicOn => _data.music;
    /// <summary>
    /// The stored flag is the opposite: noAds starts as false, so ads are shown by default.
    /// </summary>
    public bool ShowingAds => !_data.noAds;
    public string? Language => _data.language;
    public bool EligibleForPromotion => _data.properties.GetBoolProperty(EligibleProperty);

    public bool ToogleVibration()
    {
        // Exclusive or with true flips the value: true becomes false, and false becomes true.
        _data.vibration ^= true;
        return Save();
    }

    public bool ToggleSound()
    {
        _data.sound ^= true;
        return Save();
    }

    public bool ToggleMusic()
    {
        _data.music ^= true;
        return Save();
    }

    public bool SetNoAds(bool flag)
    {
        _data.noAds = flag;
        Log.Plain($"SettingsStataModel.SetNoAds : settings noAds to:{flag}");
        return Save();
    }

    public bool SetLanguage(string newLang)
    {
        _data.language = newLang;
        return Save();
    }

    public bool SetPromotionEligibility(bool isEligible)
    {
        _data.properties.SetProperty(EligibleProperty, isEligible);
        return Save();
    }
}
