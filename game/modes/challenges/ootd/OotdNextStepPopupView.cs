namespace Hemline;

public enum OotdStep
{
    OotdMakeup,
    OotdSelfie,
}

/// <summary>The invitation to the next step of the outfit of the day. The key with which it closes tells the scene what she chose.</summary>
public sealed class OotdNextStepPopupView : GameGenericPopupBase
{
    public const string Key = "OotdNextStepPopup",
        ToMakeup = "GoToMakeup",
        ToSelfie = "GoToSelfie";

    public OotdStep CurOotdStep;

    [Bind]
    SewnLabel _titleText = null!;

    [Bind]
    Button _playButtonText = null!;

    bool IsMakeup => CurOotdStep == OotdStep.OotdMakeup;

    protected override void Init()
    {
        base.Init();
        _titleText.Text = IsMakeup ? "game_txt_pc_beauty_time" : "game_txt_ootd_selfie_time";
        _playButtonText.Text = IsMakeup ? "game_txt_pc_hair_and_makeup" : "game_txt_common_selfie";
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName != "Enter")
            return;
        m_PopupKey = IsMakeup ? ToMakeup : ToSelfie;
        CloseBtnClick();
    }
}
