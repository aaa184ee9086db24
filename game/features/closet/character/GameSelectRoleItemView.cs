namespace Hemline;

/// <summary>One character to choose from stands alive on her card. A drag or an arrow turns her.</summary>
public sealed class GameSelectRoleItemView : GameView, IDrag
{
    const float EffectSeconds = 3.5f,
        Apart = 12;

    public GameRoleID m_RoleId;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    ChangeMainRolePreviewSignal? ChangeMainRolePreviewSignal;

    [Bind]
    CharacterFilm film = null!;

    [Bind]
    SewnLabel nameLabel = null!;

    [Bind]
    Node m_BtnSelect = null!,
        m_BtnGrey = null!,
        m_SelectImage = null!;

    [Bind]
    TurnArrows arrows = null!;

    GameSelectRolePopupView popupView = null!;
    KivoRoleEntity? role;
    Node? roleRoot;
    bool isSelected;

    /// <summary>She stands on her card, or there is nobody to wait for.</summary>
    public bool HasCome => !IsRegistered || roleRoot is not null;

    protected override void AddListeners() => Listen(ChangeMainRolePreviewSignal, InitPreviewData);

    protected override void Start()
    {
        base.Start();
        Node.Name = m_RoleId.ToString();
        arrows.Turned = Turn;
        if (IsRegistered) // one a frame, so that no frame is long
            StartRoutine(KivoWait.WaitForFrame(1 + Node.Index, CreateRole));
    }

    /// <summary>Each stands far from the others, so that her camera sees her alone.</summary>
    void CreateRole()
    {
        roleRoot = KivoLoad.InstantiateOrCreate("");
        roleRoot.Name = $"RoleRoot_{m_RoleId}";
        roleRoot.Position = new(20 + Apart * Node.Index, 0, 0);
        string config = GameGlobalData.GetRoleConfigID(m_RoleId) ?? "";
        if (
            (this.role = roleControl.CreateTempRole(config, $"{m_RoleId}", roleRoot))
            is not { } role
        )
            return;
        var characters = GLDControl.CharacterUnit;
        var employee = characters.GetEmployeeBeanByRoleKey(role.DressRecordKey)!;
        if (
            roleControl.DressStateModel.GetRoleDressItems(role.DressRecordKey) is
            { Count: > 0 } worn
        )
            role.Dress.AddDressItem(worn);
        characters.LoadCharacterConfig(role, employee);
        nameLabel.Value = employee.roleNickName;

        var acting = role.Animation;
        string stance = Node.Index % 2 == 0 ? "idle" : "idle-right"; // neighbours are no twins
        acting.SetAnimatorController("SelectRoleAnimator");
        acting.SetAnimationData(new KVSceneAnimationData { Basic_StandBy = new(stance) });
        acting.Play(new KVAnimationData(stance, normalizedTime: Chance.Range(.1f, .9f)));
        acting.SetAutoSwithEnable(true);
        acting.SetCrossEnable(true);
        role.Dress.ClearClothTransformMotion();
        film.Figure = roleRoot;
    }

    public void initData(GameRoleID selected, GameSelectRolePopupView popup)
    {
        popupView = popup;
        m_SelectImage.Active = m_BtnGrey.Active = isSelected = selected == m_RoleId;
        m_BtnSelect.Active = !isSelected;
    }

    public void InitPreviewData(GameRoleID previewed) =>
        m_SelectImage.Active = previewed == m_RoleId;

    /// <summary>Of four characters a tap only shows one off; of three it chooses her.</summary>
    void OnTap()
    {
        if (!GameGlobalData.IsFourCharacters)
            OnSelectClick();
        else if (!popupView.IsSelected)
        {
            ChangeMainRolePreviewSignal?.Dispatch(m_RoleId);
            PlaySelectEffect();
        }
    }

    public void OnSelectClick()
    {
        if (isSelected || popupView.IsSelected)
            return;
        PlaySelectEffect();
        popupView.SetSelectRole(m_RoleId, EffectSeconds);
    }

    void PlaySelectEffect()
    {
        if (this.role is not { } role)
            return;
        // She holds out an arm. In a narrow window the next card would cut it, so there she lays a hand on her heart.
        role.Animation.Play(GameGlobalData.isPad ? "pose04" : "event02_pose01");
        role.Dress.ResetClothComponent();
        PlayOnCreateParticleCreate.Create(m_SelectImage, default, "Particle_boom_star_001");
        PlayOnCreateParticleCreate.Create(role.Node, default, "DressParticlesystem_Trailing");
        role.Node.SetLayer(CharacterFilm.Layer);
    }

    void Turn(float degrees) => role?.Node.Turn.Y += degrees;

    void IDrag.OnDrag(PointerEvent e)
    {
        const float most = GameGLDConfig.MAX_ROTATE_SPEED;
        Turn(Math.Clamp(e.CanvasDelta.X, -most, most));
    }

    protected override void OnDestroyed()
    {
        roleRoot.Live()?.Destroy();
        base.OnDestroyed();
    }
}
