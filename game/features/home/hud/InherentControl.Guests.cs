using System.Collections;

namespace Hemline;

/// <summary>What features bring to the heads-up layer through <see cref="HomeHooks"/>: their buttons, and the tip about the closet.</summary>
public sealed partial class InherentControl
{
    const float PcTipSeconds = 5;
    const int PcTipLevel = 2;

    [Bind]
    HomeRightButtonManager m_RightButtons = null!;

    Node? btnBagMiniGame,
        ootdButton;
    bool enableShowTip = true;

    /// <summary>The column of event buttons at the right edge.</summary>
    public HomeRightButtonManager RightButtons => m_RightButtons;

    /// <summary>The button of the outfit of the day, once its mode has brought one.</summary>
    public Node? OotdButtonNode => ootdButton.Live();

    /// <summary>The button of the shopping bags, once their mode has brought one.</summary>
    public Node? GetBagBtn() => btnBagMiniGame.Live();

    public void CheckSpecialOffer() => hooks.SpecialOffer?.Invoke(this);

    public void ShowEnergizerPack() => hooks.EnergizerPack?.Invoke();

    void WelcomeGuests()
    {
        btnBagMiniGame = hooks.BagButton?.Invoke(m_BottomLeftInfo);
        ootdButton = hooks.OotdButton?.Invoke(m_MissionParent);
        hooks.HudStarted?.Invoke(this);
        StartRoutine(ShowPcTip());
    }

    /// <summary>Puts the button of the outfit of the day at the end of the strip. It takes room there only while its node is active.</summary>
    public void CheckOotdMission() => OotdButtonNode?.Index = m_MissionParent.Children.Count - 1;

    IEnumerator ShowPcTip()
    {
        yield return Wait.Seconds(PcTipSeconds);
        if (enableShowTip && !IsLeaving && GLDControl.MissionUnit.GetCurLevel() >= PcTipLevel)
            hooks.ClosetTip?.Invoke(true);
    }

    /// <summary>The player has found something else to do: the tip goes, and does not come while this layer lives.</summary>
    public void HidePcTip()
    {
        enableShowTip = false;
        hooks.ClosetTip?.Invoke(false);
    }
}
