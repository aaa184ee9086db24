namespace Hemline;

/// <summary>The player has chosen another character.</summary>
public sealed class ChangeMainRoleSignal : Signal<GameRoleID>;

/// <summary>The player looks at a character that she might choose.</summary>
public sealed class ChangeMainRolePreviewSignal : Signal<GameRoleID>;

/// <summary>The player has picked a pose: its clip.</summary>
public sealed class SelectAnimationPoseSignal : Signal<string>;

/// <summary>What the shop and the player's closet share while they are open.</summary>
public sealed class HomeSceneModule : KivoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<HomeStateChangeSignal>();
        Bind<ChangeMainRoleSignal>();
        Bind<SelectAnimationPoseSignal>();
        Bind<ChangeMainRolePreviewSignal>();
        Bind<CheckShowDesignerSignal>();
        BindCommand<CheckShowDesignerSignal, ShowDesignerCommand>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        BindValue(HomeHooks.OfAllFeatures());
    }

    protected override void InitSubModules()
    {
        base.InitSubModules();
        BindSubModule<CatalogsModule>();
        BindSubModule<InherentModule>();
        BindSubModule<MakeupModule>();
        BindSubModule<DecorationModule>();
    }
}
