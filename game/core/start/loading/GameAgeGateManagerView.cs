/*
 * Takes the age from the wheel, the skip button or the back button and brings each of them to
 * Answer, which passes it on once and closes the popup. When the debug interface is visible, Start
 * also offers a button for each test group.
 */
namespace Hemline;

/// <summary>Asks a new player's age. Who does not want to say counts as a child.</summary>
public sealed class GameAgeGateManagerView : GameGenericPopupBase
{
    /// <summary>
    /// Lies below MinimumAge, which is what makes a skipped question count as a child's answer.
    /// </summary>
    public const int SkipAge = 11;
    const int MinimumAge = 13;

    [Bind]
    GameAgeGateDragView wheel = null!;

    [Bind]
    Button m_UIOkButton = null!;

    [Bind]
    Node m_DebugRoot = null!;

    /// <summary>Called once, with the age.</summary>
    public Action<int>? AgeGateAction;

    bool isAnswered;

    protected override void OnCreated()
    {
        base.OnCreated();
        mNormalAniTime = .4f;
        wheel.AgeChanged += age => m_UIOkButton.Dimmed = age < 0;
    }

    protected override void Start()
    {
        base.Start();
        m_DebugRoot.Active = GameGlobalData.IsDebugUiVisible;
        if (!m_DebugRoot.Active)
            return;
        var unit = ABTestManager.CurUnit;
        // The control group is put in front, so it gets letter A and the first valid response gets
        // B.
        foreach (var (i, group) in unit.validResponses.Prepend("control").Index())
            OfferGroup(unit, ABTestGroup.A + i, group);
        OfferGroup(unit, ABTestGroup.Z, "allPacks");
    }

    void OfferGroup(ABTestUnit unit, ABTestGroup letter, string group)
    {
        var button = KivoLoad.Instantiate<Button>("AgeGateGroup", m_DebugRoot)!;
        button.Node.Name = $"btnDebug{letter}";
        button.Value = $"{letter}";
        button.Click = () =>
        {
            unit.Exclude(group);
            Log.Plain(unit.ToDebugString());
            KivoNative.ShowPrompt(unit.ToDebugString());
        };
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        switch (buttonName)
        {
            // Must stand before the plain case, which would otherwise hand on -1 as an age. The
            // button is only dimmed, and a press on it bumps the wheel instead.
            case "AgeGateOK" when wheel.Age < 0:
                Moves.Bump(wheel.Window);
                break;
            case "AgeGateOK":
                Answer(wheel.Age);
                break;
            case "age_skip":
                Answer(SkipAge);
                break;
            case "AgeGateUp":
                wheel.Turn(-1);
                break;
            case "AgeGateDown":
                wheel.Turn(1);
                break;
        }
    }

    protected override bool OnBackButtonPress()
    {
        // Back confirms an age of 13 or more. A lower one, or none at all, quits the game, unless
        // an answer was already given and the popup is just closing.
        if (wheel.Age >= MinimumAge)
            Answer(wheel.Age);
        else if (!isAnswered)
            BackButtonService.Quit();
        return true;
    }

    public void Answer(int age)
    {
        if (isAnswered)
            return;
        // Set before anything is called, so a second press while the popup closes changes nothing.
        // The action runs before the closing, because the loading scene goes on as soon as the
        // popup is gone and needs the age by then.
        isAnswered = true;
        ZUZUMgr.Instance.GetAudience()?.SetBirthYear(GameGlobalData.Now.Year - age);
        AgeGateAction?.Invoke(age);
        CloseBtnClick();
    }
}
