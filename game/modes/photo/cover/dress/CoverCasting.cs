using System.Numerics;

namespace Hemline;

/// <summary>The three models who apply for a cover, and the area in which a tap picks one. She steps into the spotlight; the others leave.</summary>
public sealed class CoverCasting : GameView, IPointerClick
{
    const float Gap = .8f,
        InLine = -.2f,
        Forward = .2f,
        StepSeconds = .3f,
        RoleSpeed = 1.15f;
    const int ModelLayer = 12;

    [Inject]
    CoverDesignData? DesignData;

    readonly List<KivoRoleEntity> models = [];
    Node? m_3DRoot;
    bool isMoving;

    /// <summary>Runs when another model has been picked.</summary>
    public Action? Picked;

    /// <summary>The place in the line of the model who was picked last, or -1.</summary>
    public int Index { get; private set; } = -1;

    public KivoRoleEntity Model => models[Index];

    public void LineUp(CoverBean cover)
    {
        m_3DRoot = KivoLoad.InstantiateOrCreate("");
        m_3DRoot.Name = "Dress_NPCs_Root";
        m_3DRoot.Position = new(0, 0, -.3f);
        for (int i = 0; i < cover.ClientIds.Count; i++)
        {
            var idle = new CoverDesignDressAnimationData();
            var role = cover.CreateCandidate(i, m_3DRoot, "CoverDesignDressAnimator", idle);
            role.Node.SetLayer(ModelLayer);
            role.Node.Position = CoverStudio.At(Gap * (1 - i), 0, InLine);
            role.Node.Turn = CoverStudio.Facing(10 * (i - 1));
            role.AddOutline();
            models.Add(role);
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (KivoMainController.isPopupShowing)
            return;
        var hit = KivoRay.RaycastByScreenPos(null, e.Position)?.Collider.Node;
        if (models.FindIndex(model => model.Node == hit) is >= 0 and var index)
        {
            Log.Plain(hit!.Name);
            SelectModel(index);
        }
    }

    public void SelectModel(int index)
    {
        if (index == Index || isMoving)
            return;
        isMoving = true;
        if (Index >= 0)
            Tween.MoveLocalZ(Model.Node, InLine, StepSeconds);
        Index = index;
        Tween.MoveLocalZ(Model.Node, Forward, StepSeconds).Done(() => isMoving = false);
        var light = DesignData!.LightObj!;
        light.Position.X = Model.Node.Position.X;
        light.Active = true;
        Picked?.Invoke();
    }

    /// <summary>Those who did not get the job leave by the side that the camera turns away from.</summary>
    public void DismissOthers()
    {
        DesignData!.LightObj!.Active = false;
        var (exit, angle) = Index == models.Count - 1 ? (3, 90) : (-6.5f, -90);
        foreach (var other in models.Where(other => other != Model))
            GoWalk(other, CoverStudio.At(exit, 0, InLine), CoverStudio.Across(angle));
    }

    static void GoWalk(KivoRoleEntity role, Vector3 to, float angle)
    {
        float seconds = Vector3.Distance(role.Node.Position, to) / RoleSpeed;
        Tween.Cancel(role.Node);
        Tween.MoveLocal(role.Node, to, seconds).Done(() => role.Node.Destroy());
        Tween.RotateLocalY(role.Node, angle, .25f);
        role.Animation.Play(CoverDesignDressAnimationData.Walk);
    }

    protected override void OnDestroyed()
    {
        DesignData?.LightObj.Live()?.Active = false;
        m_3DRoot.Live()?.Destroy();
        base.OnDestroyed();
    }
}

/// <summary>A model at the casting only stands, or walks away.</summary>
sealed class CoverDesignDressAnimationData : ISceneAnimationData
{
    public static KVAnimationData Walk => new("walk2", KivoAudioID.Role_Walk_102, WrapMode.Loop);

    public KVAnimationData GetNextAnimData() => new("standby02");
}
