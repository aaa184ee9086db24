/*
 * Guides a visit to the salon from opening to leaving. Start takes the camera from the player,
 * glides to the whole figure, and sets up the character before the tabs. Tab clicks arrive by
 * signal and choose between two camera shots. The screen's button and the back button both end in
 * Close, which plays the way out once, gives the camera back and announces the change to Delivery.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The hair salon, where the client's hair is cut, dyed and painted. This root moves the camera, and opens and closes the screen.</summary>
public sealed class DecorationControl : BackButtonView
{
    const float LeaveSeconds = .25f,
        GlideSeconds = 1,
        TabSeconds = .5f;

    static readonly Vector3 WholeShot = new(.45f, 1.35f, 3.25f),
        WholeAngles = new(7.2f, -163.5f, 0),
        HairShot = new(-.52f, 1.54f, .86f),
        HairAngles = new(3, -152.5f, 0);

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    DecorationCategoryBtnClickSignal categoryBtnClickSignal = null!;

    [Inject]
    KivoUIButtonClickSignal uiButtonClickSignal = null!;

    [Bind]
    Appear m_BackButton = null!,
        m_Panel = null!;

    DecorationRoleControl roleControl = null!;
    bool firstClick = true,
        isClosing;

    static HomeCameraController? Camera => HomeCameraController.Instance;

    public static DecorationControl? Load() =>
        KivoLoad.Instantiate<DecorationControl>(
            "Prefab_Decoration",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(categoryBtnClickSignal, CameraControl);
        Listen(uiButtonClickSignal, OnUIButtonClick);
    }

    protected override void Start()
    {
        base.Start();
        Camera?.SetGestureEnable = false;
        Camera?.MoveTo(WholeShot, WholeAngles, GlideSeconds, Ease.CubicInOut);
        roleControl = Node.Get<DecorationRoleControl>()!;
        roleControl.InitCharacter();
        Node.Get<DecorationUIControl>()!.InitCategory();
    }

    /// <summary>The first tab opens by itself, while the camera is still on its way.</summary>
    void CameraControl(DecorationCategoryButton tab)
    {
        // The click of the first tab is swallowed, or its half-second move would cut off the
        // one-second glide begun in Start.
        if (firstClick)
            firstClick = false;
        else if (tab.Data.IsClose)
            Camera?.MoveTo(HairShot + roleControl.Role.Lift, HairAngles, TabSeconds);
        else
            Camera?.MoveTo(WholeShot, WholeAngles, TabSeconds);
    }

    void OnUIButtonClick(KivoUINormalButton button)
    {
        // The signal also brings other buttons' clicks, so only a shown screen and a button known
        // by this key, not by an ID, may close it.
        if (Node.Shown && !button.UseButtonID && button.ButtonKey == "BackToNormal")
            Close();
    }

    public override bool HandleBackButtonPress()
    {
        Close();
        return true;
    }

    void Close()
    {
        if (!isClosing)
            StartRoutine(CloseAnim());
    }

    IEnumerator CloseAnim()
    {
        // Set before the first wait, so that a second press during the 1.25 seconds of leaving
        // starts no second routine.
        isClosing = true;
        // Held until the routine ends, past both waits and the final dispatch.
        using var hold = TouchLock.Hold(this);
        Node.Get<DecorationUIControl>()!.SetPaintEnable(false);
        m_BackButton.Leave();
        m_Panel.Leave();
        yield return Wait.Seconds(LeaveSeconds);
        Camera?.MoveBack(GlideSeconds, Ease.SineInOut);
        yield return Wait.Seconds(GlideSeconds);
        Camera?.SetGestureEnable = true;
        Node.Destroy();
        // No wait stands between the destruction and this line, so the same step of the routine
        // still sends the signal.
        HomeStateChangeSignal.Dispatch(HomeState.Decorate, HomeState.Delivery);
    }
}
