namespace Hemline;

/// <summary>Something that the player is asked to do, whatever the mode: the home screen, the phone and the payment know no more of it.</summary>
public interface IMission
{
    /// <summary>Its energy is paid; starting again costs nothing.</summary>
    bool isCostedEnergy { get; set; }

    /// <summary>Accepted, but put off.</summary>
    bool isLater { get; set; }

    /// <summary>Its picture has flown to its place on the home screen.</summary>
    bool isFlyedAvatar { get; set; }
    string MissionID { get; set; }
    string avatarImage { get; }
    string avatarBgImage { get; }
    GameGLDTimerID TimerID { get; set; }
    KivoTimerData? Timer { get; }
    MissionType missionType { get; }

    /// <summary>The countdown should run and does not: whoever lists the mission starts it.</summary>
    bool isNeedStartTimer { get; }
    GameGLDClientBean? ClientBean { get; set; }
}
