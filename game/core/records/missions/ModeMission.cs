using Newtonsoft.Json;

namespace Hemline;

/// <summary>A job from the magazine or another mode. Unless it says otherwise, the editor presents it and no countdown runs.</summary>
public abstract class ModeMission : IMission
{
    /// <summary>The editor.</summary>
    const string Presenter = "NPC21";

    GameGLDClientBean? client;

    protected static GameGLDControl? Game => GameGLDControl.Instance;

    public string MissionID { get; set; } = "";
    public virtual bool isCostedEnergy { get; set; }
    public abstract bool isLater { get; set; }

    [JsonIgnore]
    public virtual bool isFlyedAvatar
    {
        get => !isNeedFlyIcon;
        set => isNeedFlyIcon = !value;
    }

    /// <summary>Its picture still has to fly to the home screen. Forgotten with the run.</summary>
    [JsonIgnore]
    public bool isNeedFlyIcon { get; set; }

    [JsonIgnore]
    public abstract MissionType missionType { get; }

    [JsonIgnore]
    public abstract string avatarImage { get; }

    [JsonIgnore]
    public virtual string avatarBgImage => avatarImage;

    [JsonIgnore]
    public virtual GameGLDTimerID TimerID
    {
        get => GameGLDTimerID.None;
        set { }
    }

    [JsonIgnore]
    public KivoTimerData? Timer => Game?.TimerUnit.GetTimerData(TimerID);

    [JsonIgnore]
    public virtual bool isNeedStartTimer => false;

    [JsonIgnore]
    public virtual GameGLDClientBean? ClientBean
    {
        get => client ??= Game?.CharacterUnit.GetClientBeanByID(Presenter)?.Clone();
        set => client = value;
    }
}
