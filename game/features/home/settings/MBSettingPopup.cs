/*
 * Joins the player's profile, the audio layers, the rating service and the ads control in one
 * popup. Create keeps the open instance in a static field, which OnDestroyed empties. Start sets
 * the controls to the current values and hides rows whose service is absent, while OnEnabled
 * refreshes name and avatar whenever the popup is shown again. Sound changes go to KivoAudio at
 * once through the handlers from Connect, and ClosePopup saves the settings.
 */
namespace Hemline;

/// <summary>The game's settings: who the player is, what sounds, the language, and the publisher's pages.</summary>
public sealed class MBSettingPopup : GameGenericPopupBase
{
    const string Place = "SettingPopup";

    static MBSettingPopup? instance;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    IRateUsService? rateUsService;

    [Bind]
    Switch m_SoundButton = null!,
        m_MusicButton = null!,
        m_CDPButton = null!;

    [Bind]
    Slider m_SoundVolume = null!,
        m_MusicVolume = null!;

    [Bind]
    RawPicture m_AvatarImage = null!;

    [Bind]
    Label m_NameText = null!;

    [Bind]
    Node m_RateUsBtn = null!,
        m_MoreAppBtn = null!,
        m_CDPRow = null!;

    /// <summary>Opens the settings, or answers the ones that are open.</summary>
    public static MBSettingPopup Create()
    {
        // A second call neither opens another popup nor counts another impression.
        if (instance.Live() is { } open)
            return open;
        instance = MBPopup.Create<MBSettingPopup>("Popup_Setting_GP")!;
        DDNA.Impression(Place, DDNASceneName.home_scene);
        return instance;
    }

    protected override void Start()
    {
        base.Start();
        Connect(m_SoundButton, m_SoundVolume, SoundLayer.Main, "SoundButton");
        Connect(m_MusicButton, m_MusicVolume, SoundLayer.Music, "MusicButton");
        m_RateUsBtn.Active = ZUZUMgr.Instance.GetRateUs() is not null;
        // Without an ads control the comparison with true fails, and the button stays hidden.
        m_MoreAppBtn.Active = KivoMainController.AdsControl?.IsMoreAppsReady() == true;
        m_CDPRow.Active = ZUZUMgr.Instance.Bridge.Has(NativeNames.CrossDevice);
        m_CDPButton.On = CDPControl.Instance?.IsSyncEnabled == true;
    }

    /// <summary>
    /// Ties one switch and one slider to a sound layer. The values are set before the handlers, so
    /// that showing the current state neither writes it back nor reports a click. Turning the sound
    /// off reports SoundButton_Off.
    /// </summary>
    static void Connect(Switch toggle, Slider volume, SoundLayer layer, string reported)
    {
        volume.Amount = KivoAudio.GetVolume(layer);
        volume.Changed = amount => KivoAudio.SetVolume(layer, amount);
        var audio = KivoAudio.Instance!;
        toggle.On = audio.GetLayerEnable(layer);
        toggle.Changed = on =>
        {
            audio.ChooseLayer(layer, on);
            DDNA.Click($"{reported}_{(on ? "On" : "Off")}", Place);
        };
    }

    /// <summary>This also runs when the popup comes back from behind another one, which may have changed the name.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!IsRegistered)
            return;
        var profile = GLDControl.RoleProfileUnit;
        ShowName();
        // The snapshot is kept in GlobalData and taken again only when none is alive; with no
        // current role none is taken.
        if (GlobalData.roleAvatar.Live() is null && roleControl.CurRole is { } her)
            GlobalData.roleAvatar = profile.SnapshotRoleAvatar(her, "standby");
        m_AvatarImage.Texture = GlobalData.roleAvatar;
    }

    void ShowName() => m_NameText.Value = GLDControl.RoleProfileUnit.MainRoleProfile.ShownName;

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        switch (buttonName)
        {
            case "btnMoreApp":
                KivoMainController.AdsControl?.showMoreApps();
                break;
            case "btnSelectRoke":
                SelectRole();
                break;
            case "btnRateUs":
                rateUsService?.Show(true);
                break;
            case "btnName":
                MBNamePopup.Create();
                break;
        }
    }

    void SelectRole()
    {
        var choice = GameSelectRolePopupView.Create(true);
        // The dress action closes the settings only while the first flow is not over; otherwise
        // the makeup mode is still looked at.
        if (GameGlobalData.IsRightAwayDress && !GLDControl.FirstFlowUnit.isOver)
            choice.GotoDressAction = CloseAtOnce;
        else if (GameGlobalData.IsRightAwayMakeup)
            choice.GotoMakeupAction = CloseAtOnce;
    }

    /// <summary>The choice of characters hides the settings, so there is no animation to be seen.</summary>
    void CloseAtOnce()
    {
        // BeginClose has to agree first, as ClosePopup is called directly here and not through the
        // close button.
        if (BeginClose())
            ClosePopup();
    }

    protected override void ClosePopup()
    {
        CDPControl.Instance?.IsSyncEnabled = false;
        Settings.Save();
        base.ClosePopup();
    }

    protected override void OnDestroyed()
    {
        // A newer popup may hold the field by now, and an older one going away must not empty it.
        if (ReferenceEquals(instance, this))
            instance = null;
        base.OnDestroyed();
    }
}
