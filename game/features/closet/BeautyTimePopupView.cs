namespace Hemline;

/// <summary>The step of the closet that a prompt invites to.</summary>
public enum PcState
{
    PcMakeup,
    PcSelfie,
}

/// <summary>Invites the player to the closet's next step. The key that it closes with tells the closet whether she came along.</summary>
public sealed class BeautyTimePopupView : GameGenericPopupBase
{
    /// <summary>Whoever opens the popup sets this before it starts.</summary>
    public PcState CurPcState;

    [Bind]
    Label _titleText = null!;

    [Bind]
    Button _playButtonText = null!;

    bool isLeaving;

    (string Title, string Button, string Key)? Step =>
        CurPcState switch
        {
            PcState.PcMakeup => (
                "game_txt_pc_beauty_time",
                "game_txt_pc_hair_and_makeup",
                "GoToMakeup"
            ),
            PcState.PcSelfie => ("game_txt_ootd_selfie_time", "closet_selfie", "GoToSelfie"),
            _ => null,
        };

    protected override void OnCreated()
    {
        m_NeedMask = false;
        base.OnCreated();
    }

    protected override void Init()
    {
        base.Init();
        InitUi();
    }

    public void InitUi()
    {
        if (Step is var (title, button, _))
        {
            _titleText.Text = title;
            _playButtonText.Text = button;
        }
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        base.OnButtonClickWithButtonName(buttonName);
        if (buttonName != "Enter" || isLeaving)
            return;
        m_PopupKey = Step?.Key ?? m_PopupKey;
        CloseBtnClick();
    }

    public override void CloseBtnClick()
    {
        isLeaving = true;
        base.CloseBtnClick();
    }
}
