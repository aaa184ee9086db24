/*
 * Takes the visit from Fitting to Decorate. OfferMakeup first offers the salon to a client who
 * wants it, then the make-up table unless her hair was painted. GotoDecorate repeats MakeUp, the
 * judge's verdict and AskAgain until she is satisfied or the player gives up, in which case her
 * own look is put back. The answer to the latest question is read from talk.IsYes, so it must be
 * used before another question is asked.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

// She is made up until she likes it, or until the player lets her go as she came.
public sealed partial class MissionDelivery
{
    const float MirrorSeconds = 1;
    static readonly Vector3 MakeupTurn = new(0, 45, 0);

    /// <summary>
    /// One judge serves the whole visit, because it remembers a refusal: the chance to please her
    /// starts at 66 and rises by 34 to 100, so the next changed look is accepted. A new judge for
    /// each try would lose that.
    /// </summary>
    readonly MakeupJudge judge = new();

    MakeupLook Look => MakeupLook.Of(curMission.ClientBean!);

    IEnumerator OfferMakeup()
    {
        yield return talk.Say(clientRole, Text(Line.Fitted), DeliveryAnimations.Agree);
        // DoHair saves isSalonOver, so a visit taken up again does not send her to the salon
        // twice.
        if (Row.hasHairWish && !curMission.isSalonOver)
            yield return OfferSalon();
        // Painted hair counts as a makeover: the question is left out and the event reports the
        // make-up as not skipped.
        bool isSkipped = !curMission.isHairPainted;
        if (isSkipped)
        {
            yield return talk.Ask(
                employeeRole,
                Text(Line.MakeupQuestion),
                "game_txt_dialog_lets_try_somthing",
                "game_txt_dialog_you_are_good"
            );
            SentUIInteraction("Let us try something", "No need, you are good");
            isSkipped = !talk.IsYes;
            if (!isSkipped)
                yield return GotoDecorate();
        }
        CommonDialogControl.HideRoot();
        GLDControl.Together(() =>
        {
            // Compares her own look with the one she has now. After a reset the two agree and
            // nothing is counted.
            AchievementChange(curMission.LookOfHerOwn, Look);
            curMission.State = MissionState.Decorate;
        });
        DDNA.Send(
            DDNAType.makeUp,
            new()
            {
                ["makeUpSkipped"] = isSkipped,
                ["makeUpRvWatched"] = curMission.isWatchRv ? 1 : 0,
                ["makeUpRefused"] = judge.Count,
            }
        );
    }

    IEnumerator GotoDecorate()
    {
        // Only Satisfied returns and keeps the new look. Natural breaks out and a no in AskAgain
        // ends the loop, and both reach the reset below. Unchanged and Unsatisfied ask again.
        do
        {
            yield return MakeUp();
            // She is easy to please until the first flow is over.
            var verdict = judge.Judge(curMission, !GLDControl.FirstFlowUnit.isOver);
            if (verdict == MakeupVerdict.Satisfied)
            {
                yield return talk.Say(clientRole, Text(Line.Satisfied), DeliveryAnimations.Agree);
                yield return talk.Say(employeeRole, Text(Line.Pleased));
                yield break;
            }
            if (verdict == MakeupVerdict.Natural)
            {
                yield return talk.Say(
                    clientRole,
                    Text(Line.Unchanged),
                    DeliveryAnimations.Disagree
                );
                yield return talk.Say(employeeRole, "visit_natural");
                break;
            }
            yield return AskAgain(verdict == MakeupVerdict.Unchanged);
        } while (talk.IsYes);
        ResetClientMakeUp();
    }

    IEnumerator MakeUp()
    {
        CommonDialogControl.HideRoot();
        talk.CutTo(
            clientRole,
            GameGlobalData.CameraClientPos,
            ShopTalk.PastEmployee(GameGlobalData.CameraClientAngle)
        );
        mannequinRole?.Node.Active = false; // the camera would pass it on its way back from the mirror
        HomeStateChangeSignal.Dispatch(HomeState.Delivery, HomeState.Decorate);
        employeeRole.Animation.Play(DeliveryAnimations.Standby);
        Tween.RotateLocal(clientRole.Node, MakeupTurn, ShopTalk.GlideSeconds).Ease(Ease.CubicInOut);
        // Waits a frame before the first test, since a test made before the switch to Decorate has
        // taken hold would still see Delivery and end the wait at once. Delivery coming back means
        // the table was left.
        do yield return null;
        while (GlobalData.CurHomeSate != HomeState.Delivery);
        talk.Filmed = null;
        yield return Wait.Seconds(MirrorSeconds);
    }

    IEnumerator AskAgain(bool isUnchanged)
    {
        yield return talk.Say(
            clientRole,
            Text(isUnchanged ? Line.Unchanged : Line.Unsatisfied),
            DeliveryAnimations.Disagree
        );
        yield return talk.Ask(
            employeeRole,
            "visit_makeupagain",
            isUnchanged
                ? "game_txt_dialog_let_me_think_again"
                : "game_txt_dialog_try_something_else",
            "game_txt_dialog_go_natural"
        );
        SentUIInteraction(isUnchanged ? "LetMeThinkAgain" : "TrySomethingElse", "OkGoNatural");
        // A yes ends the thinking with a nod to Yes, and a no to an unchanged face with No. A no
        // after a look she disliked starts no new animation.
        if (talk.IsYes || isUnchanged)
            employeeRole.Animation.PlayList([
                DeliveryAnimations.ThinkEnd,
                talk.IsYes ? DeliveryAnimations.Yes : DeliveryAnimations.No,
            ]);
    }

    void ResetClientMakeUp()
    {
        // Both the figure on the stage and the saved order need the old look; changing one alone
        // would make them differ when the visit is taken up again.
        Look.Change(clientRole, curMission.LookOfHerOwn);
        curMission.Makeup = curMission.LookOfHerOwn;
        GLDControl.SaveState();
    }

    void AchievementChange(MakeupLook before, MakeupLook after)
    {
        Count(MakeupCategory.Eyes, before.Eyecolor != after.Eyecolor);
        Count(MakeupCategory.EyeShadow, before.Eyeshadow != after.Eyeshadow);
        Count(MakeupCategory.Lips, before.Lipstick != after.Lipstick);
        // Cut and colour share one category, so changing both counts once.
        Count(
            MakeupCategory.Hair,
            before.Hair != after.Hair || before.HairColor != after.HairColor
        );

        void Count(MakeupCategory category, bool isChanged)
        {
            if (isChanged)
                GLDControl.AchievementUnit.ChangeProgress(
                    AchievementType.ClientMU,
                    $"{category}",
                    save: true
                );
        }
    }
}
