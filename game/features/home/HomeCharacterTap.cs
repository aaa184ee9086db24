namespace Hemline;

/// <summary>Tells <see cref="HomeHooks.CharacterTapped"/> of a tap on the player's character, while the home screen is free for it.</summary>
public sealed class HomeCharacterTap : GameView
{
    /// <summary>While the camera glides back from a client, taps are still meant for the talk.</summary>
    const double GlideSeconds = 1.5;

    [Inject]
    TapGestureSignal tapGestureSignal = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    HomeHooks hooks = null!;

    /// <summary>Her outline. It is switched off, so that no other ray in the room meets it.</summary>
    CapsuleCollider outline = null!;

    double changedAt;

    bool IsFree =>
        World.Time - changedAt >= GlideSeconds
        && GlobalData
            is { canClickRole: true, IsSelfieRewardInProcess: false, CurHomeSate: HomeState.Normal }
        && InherentControl.Control is { IsLeaving: false }
        && GLDControl.FirstFlowUnit.isOver
        && !KivoMainController.isPopupShowing;

    protected override void OnCreated()
    {
        base.OnCreated();
        outline = new Node(World, Node) { Name = "outline" }.Add<CapsuleCollider>();
        outline.Radius = .25f;
        outline.Height = 1.7f;
        outline.Centre = new(0, .85f, 0);
        outline.Enabled = false;
    }

    protected override void AddListeners()
    {
        Listen(tapGestureSignal, OnTap);
        Listen(HomeStateChangeSignal, (_, _) => changedAt = World.Time);
    }

    void OnTap(TapGesture tap)
    {
        if (hooks.CharacterTapped is null || !IsFree || roleControl.CurRole is not { } her)
            return;
        if (UiEvents.NodeAt(tap.Position) is not null) // a button lies before her
            return;
        outline.Node.WorldPosition = her.Node.WorldPosition;
        if (KVCollider.GetHitEnable(outline, tap.Position))
            hooks.CharacterTapped();
    }
}
