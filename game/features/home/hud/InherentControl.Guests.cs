using System.Collections;

namespace Hemline;

/// <summary>What features bring to the heads-up layer through <see cref="HomeHooks"/>: their buttons, and the tip about the closet.</summary>
public sealed partial class InherentControl
{
    const float PcTipSeconds = 5;
    const int PcTipLevel = 2;

    [Bind]
    HomeRightButtonManager m_RightButtons = null!;

    Node? m_BtnBagMiniGame,
        m_OotdButton;
    bool _enableShowTip = true;

    /// <summary>The column of event buttons at the right edge.</summary>
    public HomeRightButtonManager RightButtons => m_RightButtons;

    /// <summary>The button of the outfit of the day, once its mode has brought one.</summary>
    public Node? OotdButtonNode => m_OotdButton.Live();

    /// <summary>The button of the shopping bags, once their mode has brought one.</summary>
    public Node? GetBagBtn() => m_BtnBagMiniGame.Live();

    public void CheckSpecialOffer() => hooks.SpecialOffer?.Invoke(this);

    public void ShowEnergizerPack() => hooks.EnergizerPack?.Invoke();

    void WelcomeGuests()
    {
        m_BtnBagMiniGame = hooks.BagButton?.Invoke(m_BottomLeftInfo);
        m_OotdButton = hooks.OotdButton?.Invoke(m_MissionParent);
        hooks.HudStarted?.Invoke(this);
        StartRoutine(ShowPcTip());
    }

    /// <summary>Puts the button of the outfit of the day at the end of the strip. It takes room there only while its node is active.</summary>
    public void CheckOotdMission() => OotdButtonNode?.Index = m_MissionParent.Children.Count - 1;

    IEnumerator ShowPcTip()
    {
        yield return Wait.Seconds(PcTipSeconds);
        if (_enableShowTip && !IsLeaving && GLDControl.MissionUnit.GetCurLevel() >= PcTipLevel)
            hooks.ClosetTip?.Invoke(true);
    }

    /// <summary>The player has found something else to do: the tip goes, and does not come while this layer lives.</summary>
    public void HidePcTip()
    {
        _enableShowTip = false;
        hooks.ClosetTip?.Invoke(false);
    }
}
