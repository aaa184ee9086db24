namespace Hemline;

/// <summary>The event's call explains itself first, and then opens the board; so do its pencils on the home screen.</summary>
sealed class ColoringScreens : ModeScreens
{
    public override MissionType Mode => MissionType.Coloring;

    public override string Called(IMission mission) => "sign_colouring";

    public override IMission? Create(int number) =>
        GameGLDColoringUnit.OnCreateColoringBean(number);

    public override CallScript? Script(IMission mission) =>
        CallScript.Event("game_txt_npc_lirroben", ((ColoringBean)mission).ConfigBean?.Dialogs);

    /// <summary>She has a face of her own, though the job's record names the magazine's editor.</summary>
    public override PhoneCaller Caller(IMission mission, string name) =>
        new(GameRoleID.FemaleDesigner, name);

    public override void Accept(IMission mission, bool now)
    {
        var coloring = (ColoringBean)mission;
        coloring.CurPictureBean = null;
        Game.ColoringUnit.AcceptBean(coloring, save: true);
    }

    public override bool Introduce(IMission mission, Action closed)
    {
        DDNA.Send(DDNAType.missionStarted);
        DDNA.Click($"{Mode}", Place);
        ColoringHelpPopup.Create(false)!.OpenColoringAction = _ => Show(mission, closed);
        return true;
    }

    public override AvatarFace Face(IMission mission) => new(AvatarSign.Event);

    public override DateTime? End(IMission mission) =>
        Game.ColoringUnit.IsWithInColoring() ? Game.ColoringUnit.GetColoringEndTime() : null;

    public override void OnEnd(IMission mission) => Game.ColoringUnit.FinishMission();

    /// <summary>Its pencils come before all clients.</summary>
    public override void OnStrip(Node avatar)
    {
        if (!Game.ColoringUnit.IsWithInColoring())
            return;
        DDNA.Impression("CoverWeek", DDNASceneName.home_scene, "button");
        avatar.Index = 0;
    }

    public override string OnAvatar(IMission mission)
    {
        Show(mission, null);
        return "CoverWeek";
    }

    protected override void Show(IMission mission, Action? closed) => ColoringPopup.Create(closed);
}
