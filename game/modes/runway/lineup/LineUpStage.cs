using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The line of a runway job, in which a tap picks a model who is not styled yet.</summary>
public sealed class LineUpStage : ModelLine, IPointerDown, IPointerClick
{
    const float FirstModel = 1.3f,
        Line = -4.92f,
        ViewStep = .98f,
        Facing = .55f,
        CloseUp = -3.2f,
        MarkDelay = 2,
        OverviewDelay = 1.5f,
        MarkSize = .5f;
    public const float DiveSeconds = 1.2f;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    TimeLimitModuleData ModuleData = null!;

    bool wasDragged;

    /// <summary>The player has tapped the model with this id.</summary>
    public Action<string>? Picked;

    RunwayJob Job => ModuleData.Job;

    /// <summary>Without a model it is the view from the first one on, in which nobody stands behind the panel.</summary>
    float ViewOf(string clientId)
    {
        int lastPair = Job.ClientIds.Count - 2;
        return GameGlobalData.isPad && lastPair >= 0
            ? PairView - ViewStep * Math.Min(PlaceOf(clientId), lastPair)
            : FirstView - ViewStep * PlaceOf(clientId);
    }

    int PlaceOf(string clientId) => Math.Max(0, Job.ClientIds.IndexOf(clientId));

    /// <summary>Builds the line. The camera faces the model who has just been styled, or else the next one.</summary>
    public void InitCameraTouch(string nextClientId)
    {
        string celebrated = Job.NeedDealClientId;
        Job.NeedDealClientId = "";
        m_CanDrag = celebrated == "";
        m_Arrow.Active = Job.ClientIds.Count > 1;
        PlaceCamera(ViewOf(m_CanDrag ? nextClientId : celebrated), 1.85f, -1.03f);
        foreach (var (i, id) in Job.ClientIds.Index())
        {
            var outfit = Job.ModelsDressIds.GetValueOrDefault(id);
            var role = roleControl.CreateModelRole(
                Job,
                id,
                outfit ?? ModuleData.ModleDefaultDressIds
            );
            Stand(role, i);
            var model = role.Node;
            model.Position = new(Across(FirstModel - i), RunwayModels.Deck, Line);
            if (outfit is null)
                role.AddOutline();
            else
                Mark(model, id == celebrated);
        }
    }

    void Mark(Node model, bool isNew)
    {
        var mark = KivoLoad.Instantiate(
            "Prefab_ClientMark",
            model,
            KivoLoad.TransStayOption.Local
        )!;
        if (!isNew)
            return;
        mark.Active = false;
        Tween.Call(this, MarkDelay, Celebrate);

        void Celebrate()
        {
            mark.Active = true;
            mark.Scale = Vector3.Zero;
            Tween.Scale(mark, MarkSize, .5f).Ease(Ease.BackOut);
            KivoAudio.PlayOnTarget(mark, KivoAudioID.DU_Finish_Item_Click_115);
            PlayOnCreateParticleCreate.Create(
                model,
                mark.Position,
                "Particle_System_TimeLimit_Green_001"
            );
            m_CanDrag = true;
            if (Job.IsOver)
                Tween.Call(this, OverviewDelay, ShowAll);
        }

        void ShowAll()
        {
            if (m_Arrow.Active) // she has not dragged the line herself
                m_TargetCameraX = ViewOf("");
        }
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => wasDragged = false;

    public override void OnBeginDrag(PointerEvent e)
    {
        wasDragged = true;
        base.OnBeginDrag(e);
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (
            !wasDragged
            && KivoRay.RaycastByScreenPos(null, e.Position)?.Collider.Node.Get<KivoRoleEntity>()
                is { } model
        )
            Picked?.Invoke(model.Node.Name);
    }

    /// <summary>The camera goes along the line until it faces her.</summary>
    public IEnumerator FlyTo(string clientId)
    {
        Tween.Cancel(this); // a celebration would hand the camera back to the player
        m_CanDrag = m_Arrow.Active = false;
        m_TargetCameraX = FirstView - ViewStep * PlaceOf(clientId) - Facing;
        float seconds = Math.Clamp(MathF.Abs(CameraX - m_TargetCameraX) * .35f, .3f, 1.5f);
        Tween.MoveLocalX(m_MainCamera, Across(m_TargetCameraX), seconds).Ease(Ease.CubicOut);
        yield return Wait.Seconds(seconds);
    }

    /// <summary>The camera goes up to whom it faces.</summary>
    public void Dive() => Tween.MoveLocalZ(m_MainCamera, CloseUp, DiveSeconds).Ease(Ease.CubicIn);
}
