namespace Hemline;

/// <summary>The home screen's own menus and questions: settings, achievements, the clients' book, consent and the plea for a rating.</summary>
sealed class HomeMenus : HomeFeature
{
    const int RatingSession = 2;

    static GameGLDControl Game => GameGLDControl.Instance!;

    public override void Plug(HomeHooks home)
    {
        home.Buttons["btnInherentSelectRole"] = static () => MBSettingPopup.Create();
        home.Buttons["btnAchievement"] = GameAchievementPanel.Create;
        home.Buttons["btnAllClient"] = ClientsPanel.Create;
        home.Checks[HomeCheck.ShowRateUs] = ShowRateUs;
        home.Checks[HomeCheck.CheckAchievement] = CheckAchievement;
        home.Consent = ConsentForm.Open;
    }

    /// <summary>A player is asked once in her life, not on her first visit, and only where a shop takes ratings.</summary>
    static bool ShowRateUs(HomeLoadControl home)
    {
        if (
            Game.gldStateModel.IsShowedRateUs
            || KivoRoot.GetInstance<KivoGlobalRecordModel>()!.SessionNumber < RatingSession
            || ZUZUMgr.Instance.GetRateUs() is null
        )
            return false;
        Game.gldStateModel.IsShowedRateUs = true;
        Game.SaveState();
        GameRateUsPopup.Create().onClose += home.OnEnterInterent;
        return true;
    }

    /// <summary>The toast holds nothing up, so the next greeting follows at once.</summary>
    static bool CheckAchievement(HomeLoadControl _)
    {
        var unit = Game.AchievementUnit;
        if (unit.IsOpenAchievement() && unit.IsTip() is { Count: > 0 } news)
            GameAchievementTipControl.Create(news);
        return false;
    }
}
