using System.Collections;

namespace Hemline;

/// <summary>A board is a popup around a <see cref="RankList"/>. It cannot be closed while a gift is being opened.</summary>
public abstract class RankBoard : GameGenericPopupBase
{
    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    protected GameGlobalData GlobalData = null!;

    [Bind]
    protected RankList list = null!;

    protected bool IsPaying;
    Routine? playing;
    bool isUnfinished;

    /// <summary>Fills the list, before the board shows.</summary>
    protected abstract void Fill();

    /// <summary>What happens on the board once it has opened. Closing the board ends it.</summary>
    protected abstract IEnumerator Play();

    protected override void OnCreated()
    {
        m_NeedMask = false;
        base.OnCreated();
    }

    protected override void Init()
    {
        base.Init();
        if (!IsRegistered)
            return;
        Fill();
        StartRoutine(KivoWait.WaitForFrame(1, () => list.JumpTo(list.Me.Node))); // once the list has its size
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (!IsRegistered || !m_CanvasGroup.Interactable) // it may be closing again
            return;
        SetHomeCameraEnable(false);
        BeginPlay();
        StartRoutine(GameDebugAutoMission.PressOn(CloseByItself));
    }

    void CloseByItself()
    {
        if (!isUnfinished)
            CloseBtnClick();
    }

    protected void BeginPlay()
    {
        isUnfinished = true;
        playing = StartRoutine(PlayThrough());

        IEnumerator PlayThrough()
        {
            yield return Play();
            isUnfinished = false;
        }
    }

    /// <summary>Closes the board at once, without its way out.</summary>
    public void ManuelCloseRank()
    {
        SetHomeCameraEnable(true);
        ClosePopup();
    }

    public override void CloseBtnClick()
    {
        if (IsPaying)
            return;
        playing?.Stop();
        isUnfinished = false;
        SetHomeCameraEnable(true);
        base.CloseBtnClick();
    }

    protected override void OnDestroyed()
    {
        SetHomeCameraEnable(true);
        base.OnDestroyed();
    }

    protected void Fireworks()
    {
        PlayOnCreateParticleCreate.Create(Node, default, "Dozuv_fireworks_001");
        KivoAudio.PlaySound(KivoAudioID.Fireworks);
    }

    /// <summary>Shows booked prizes, and ends when the last has landed.</summary>
    protected IEnumerator Fly(Prizes prizes)
    {
        bool hasLanded = false;
        prizes.Fly(Node, () => hasLanded = true);
        yield return Wait.Until(() => hasLanded);
    }
}
