using System.Numerics;

namespace Hemline;

/// <summary>The way from the home screen into a battle, which rests for a while after each.</summary>
static class BattleDoor
{
    static GameGLDOutfitUnit Unit => GameGLDControl.Instance!.OutfitUnit;

    /// <summary>The first battle has been announced; from then on there is a button.</summary>
    public static bool IsKnown => Unit.CurBean is not null || Unit.OutfitData.FinishOutfitCount > 0;
    public static bool IsShown =>
        GameGlobalData.IsOutfitFeature && Unit.IsOutfitCanShow() && IsKnown;

    /// <summary>While the battle rests, the icon is grey and the label's parent shows.</summary>
    public static void ShowRest(Label countdown, Image icon)
    {
        bool rests = countdown.Node.Parent!.Active = Unit.IsCoolDown();
        icon.Filter = rests ? Filter.Grey : null;
        if (rests)
            countdown.Value = (Unit.GetTimerData()!.TargetTime - GameGlobalData.Now).toCdLabel();
    }

    /// <summary>The home screen gives way to the call of the current mission.</summary>
    public static void TakePhone()
    {
        if (GameGlobalData.Instance!.CurMission is { } mission)
            InherentControl.TakeCall(mission);
    }

    /// <summary>A tap on the button. While the battle rests its icon only shakes, over the time that is left.</summary>
    public static void Knock(Image icon)
    {
        if (
            KivoMainController.isPopupShowing || InherentControl.Control is not { IsLeaving: false }
        )
            return;
        if (Unit.IsCoolDown())
            Moves.Refuse(icon.Node);
        else if (Unit.CurBean is { } running)
            ChallengePopup.Resume(running);
        else if (Unit.CreateOutfitMission() is { } battle)
            ChallengePopup.Offer(battle, () => Unit.AcceptOutfitBean(battle, save: true));
    }
}

/// <summary>The battle's button in the home screen's column of events.</summary>
public sealed class OutfitBtnControl : HomeRightBaseButtonControl
{
    [Bind]
    Image m_BtnIcon = null!;

    protected override void InitData()
    {
        base.InitData();
        if (SelfActiveState && !GLDControl.OutfitUnit.OutfitData.IsOutfitIconFlied)
            m_Content.Scale = Vector3.Zero; // until it flies in
    }

    public override void UpdateState()
    {
        ChangeSelfActiveState(BattleDoor.IsShown);
        ChallengesFeature.RevealIfPassedOver(m_Content);
        BattleDoor.ShowRest(m_TimeText, m_BtnIcon);
    }

    protected override void OnClick() => BattleDoor.Knock(m_BtnIcon);

    public void TakePhone() => BattleDoor.TakePhone();
}

/// <summary>The battle's button for any other place; it keeps its countdown by itself.</summary>
public sealed class OutfitButton : GameView
{
    const int FramesBetweenLooks = 30;

    [Bind]
    Node m_OutfitBtnRoot = null!;

    [Bind]
    Image m_BtnIcon = null!;

    [Bind]
    Label m_TxtTime = null!;
    int frameCount;

    protected override void OnUpdate()
    {
        if (!IsRegistered || frameCount++ % FramesBetweenLooks != 0)
            return;
        m_OutfitBtnRoot.Active = BattleDoor.IsShown;
        BattleDoor.ShowRest(m_TxtTime, m_BtnIcon);
    }

    void OnBtnClick() => BattleDoor.Knock(m_BtnIcon);

    public void TakePhone() => BattleDoor.TakePhone();
}
