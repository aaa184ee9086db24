/*
 * Dresses one model of the current runway job, first in clothes and then in accessories. Prepare
 * takes the model's id from the job, creates her in the default clothes and returns her node with
 * the RunwayChoice that rules what she may wear. The base screen leads through the steps; the
 * outfit reaches the job only when the last one is confirmed, and then the job's scene opens
 * again.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The dress-up screen of one model. It charges nothing: the line-up has taken her energy.</summary>
public sealed class TimeLimitCatalogsControl : DressUpScreen
{
    const float RevealSeconds = .6f,
        RevealStep = .3f,
        TurnLimit = 15;

    static float ClearOfTheRail => GameGlobalData.isPad ? -3.34f : -7.16f;

    /// <summary>Models are tall, and wear their hair high.</summary>
    static readonly (Vector3, Vector3) WholeFigure = (new(0, 1.3f, 4.2f), new(6.9f, 180, 0)),
        Face = (new(0, 1.7f, 1.35f), new(4.7f, 180, 0));

    [Inject]
    TimeLimitModuleData ModuleData = null!;

    [Bind]
    Label m_TextSubTitle = null!;

    [Bind]
    Node m_AccFree = null!;

    [Bind]
    BrandFan brands = null!;

    [Bind]
    Fade m_WhiteImage = null!;

    RunwayChoice worn = null!;
    string curClientId = "";

    RunwayJob Job => ModuleData.Job;
    /// <summary>
    /// Only the dress step demands anything; accessories may all be left out.
    /// </summary>
    protected override List<CatalogsCategoryID> Lacking => Bench.IsShowDress ? worn.Lacking : [];
    protected override KivoSceneID BackScene => Job.Scene;

    protected override (Node, OutfitChoice) Prepare()
    {
        // The id is a one-time message in the global data. It is kept here for Confirm and cleared
        // there, so each visit needs it set anew.
        curClientId = Job.StyleClientId;
        Job.StyleClientId = "";
        KivoMainController.MainCamera!.Node.Turn.Y = ClearOfTheRail;
        Stage.TurnLimit = TurnLimit;
        Bench.Close.Active = false;
        brands.Show(Job.BrandIDs);
        // At least three default ids are needed. They become the fillers, which RunwayChoice does
        // not count as chosen.
        var basics = ModuleData.ModleDefaultDressIds;
        var model = roleControl.CreateModelRole(Job, curClientId, basics);
        worn = new(
            GLDControl,
            model,
            Job,
            new(basics[0], basics[1], basics[2]) { CoatIsTop = false }
        );
        Stage.Shots[CameraTrans.Dress] = WholeFigure;
        Stage.Shots[CameraTrans.Head] = Face;
        return (model.Node, worn);
    }

    /// <summary>The white cover fades while the camera draws back a little, and the clothes slide in.</summary>
    public void FadeOut()
    {
        // The resting place is read before the step: a rest of 4.2 starts at 3.9 and glides back
        // to 4.2 in 0.6 seconds.
        float rest = Rig.Position.Z;
        Rig.Position.Z -= RevealStep;
        Tween.MoveLocalZ(Rig, rest, RevealSeconds).Ease(Ease.CubicIn);
        Tween
            .Alpha(m_WhiteImage, 0, RevealSeconds)
            .Ease(Ease.CubicIn)
            .Done(() => m_WhiteImage.Node.Active = false);
        Open();
    }

    protected override bool UpdateGate()
    {
        // Called for its effects only; its result is dropped. The button celebrates only on the
        // dress step, and only once CanGoOn holds.
        base.UpdateGate();
        return Bench.IsShowDress
            && CanGoOn
            && Bench.Next.Celebrate(KivoAudioID.DU_Finish_Item_Click_115);
    }

    protected override void OnAccessories()
    {
        base.OnAccessories();
        m_TextSubTitle.Text = "game_txt_tle_accessorize";
        Bench.Close.Active = m_AccFree.Active = true;
        brands.Node.Active = false;
    }

    protected override bool Confirm()
    {
        // FinishModel also saves and names her in NeedDealClientId, so that the line-up can
        // celebrate her.
        if (IsLastStep)
            Job.FinishModel(curClientId, worn.Role.Dress.GetAllNonMainItemIds());
        return true;
    }

    protected override void OnFinished() => KivoMainController.EnterScene(Job.Scene);

    /// <summary>Nothing is to be undone: she is made anew for every visit.</summary>
    protected override void Abandon() { }
}
