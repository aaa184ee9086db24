using System.Collections;

namespace Hemline;

/// <summary>The popup in which the player chooses between two saves.</summary>
public interface ICdpChoice
{
    const string View = "Prefab_GameGemCDPPanel";

    void SetData(GLDtoCDPData stored, GLDtoCDPData local, Action closed);
}

/// <summary>Turns the career into a cross-device save, and such a save back into the career.</summary>
public sealed class GameGLDtoCDP
{
    /// <summary>A save is scheduled on this control, and serves all that are asked for meanwhile.</summary>
    CDPControl? saving;

    public static GameGLDtoCDP instance { get; } = new();

    static GameGLDControl GLDControl => GameGLDControl.Instance!;
    static string DeviceInfo => $"deviceName :{Device.Model} device :{Device.System}";

    /// <summary>The parts in the order in which they are restored: the level needs the covers, and the brands need the level.</summary>
    static ICdpPart[] Parts =>
        [
            GLDControl.RoleProfileUnit,
            GLDControl.gldStateModel.Energy,
            GLDControl.CoverUnit,
            GLDControl.MissionUnit,
            GLDControl.BrandUnit,
            GLDControl.BagMinigameUnit,
            GLDControl.CollectionUnit,
            GLDControl.GeneralRankUnit,
            GLDControl.PickStyleUnit,
            GLDControl.QuickStyleUnit,
            GLDControl.FirstFlowUnit,
            GLDControl.SpecialOfferUnit,
            GLDControl.AchievementUnit,
            GLDControl.ColorFeatureUnit,
            GLDControl.SpinWheelUnit,
        ];

    /// <summary>Writes a save two frames from now, but not during the first lessons, and not while another waits for the player's choice.</summary>
    public void SaveData()
    {
        if (
            CDPControl.Instance is { IsDataUpdated: false } control
            && GLDControl.FirstFlowUnit.isOver
            && !ReferenceEquals(saving, control)
        )
            control.StartRoutine(Save(control));
    }

    /// <summary>The record shares its lists with the career.</summary>
    public GLDtoCDPData GetCurData()
    {
        var data = new GLDtoCDPData
        {
            dataVer = GLDtoCDPData.Version,
            dailyReward = Json.Write(DailyRewardData.Instance),
        };
        foreach (var part in Parts)
            part.dataToCdp(data);
        return data;
    }

    /// <summary>Lets the player choose between the stored save and her own. A damaged one is written over without a question.</summary>
    public void ReceiveData(Action done)
    {
        string content = CDPControl.Instance!.RemoteDataContent;
        KivoNative.Log($"CDP ReceiveData: {content}");
        if (content == "")
        {
            done();
            return;
        }
        var local = Json.Copy(GetCurData());
        GLDtoCDPData stored;
        try
        {
            stored = new StoredSave(GLDControl, local).Read(content);
            stored.SaveId = CDPControl.Instance.RemoteDataHeader.Id;
        }
        catch (Exception fault) // whatever is wrong with it, it is not adopted
        {
            KivoNative.Log($"GameGLDtoCDP -> ReceiveData : {fault.Message}");
            ApplyReceiveData(false, local);
            done();
            return;
        }
        if (GameGenericPopupBase.ShowPopup<ICdpChoice>(ICdpChoice.View) is { } panel)
            panel.SetData(stored, local, done);
        else
            done();
    }

    /// <param name="isUseStored">True: the record is the stored save, and replaces the career. False: it is the career's own.</param>
    public void ApplyReceiveData(bool isUseStored, GLDtoCDPData data)
    {
        KivoNative.Log($"CDP ApplyReceiveData isUseIClound: {isUseStored}");
        var control = CDPControl.Instance!;
        if (isUseStored)
        {
            GLDControl.Together(() => Restore(data));
            GameGlobalData.Instance!.CurMission =
                GLDControl.MissionUnit.RevertCurMissionForGlobalData(); // an order of the old career is nobody's
            // This comes last, so a game that stops before it is asked again. So is one whose store got a newer save during the question.
            if (data.SaveId == control.RemoteDataHeader.Id)
                control.ApplyRemoteUpdate();
        }
        else if (control.IsLocalDataValid)
            control.ApplyLocalUpdate("", "");
        else
            control.ApplyLocalUpdate(Json.Write(data), DeviceInfo);
    }

    IEnumerator Save(CDPControl control)
    {
        saving = control;
        yield return Wait.Frames(2);
        saving = null;
        if (control.IsDataUpdated)
            yield break;
        string content = Json.Write(GetCurData());
        if (Device.IsDeveloper) // a whole career is a long line, and this comes with every reward
            KivoNative.Log($"CDP SaveData: {content}");
        control.CommitDataContent(content, DeviceInfo);
    }

    static void Restore(GLDtoCDPData data)
    {
        foreach (var part in Parts)
            part.dataFromCdp(data);
        DailyRewardData.dataFromCdp(data.dailyReward);
        MBLURewardData.Instance.fromCdp(GLDControl.MissionUnit.GetCurLevel());
    }
}
