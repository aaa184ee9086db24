/*
 * Ends a paid style run with a call in the shop, and reports to analytics when the call appears
 * and when it has been heard. The base class takes its two lines from the run's config row and
 * does the booking, while the two sealed classes supply the row and their mode's own way to
 * finish.
 */
namespace Hemline;

/// <summary>The call in the shop that thanks the player for a run, and finishes it.</summary>
public abstract class StyleEndDialogControl : ClosingCall
{
    const DDNASceneName Place = DDNASceneName.home_scene;

    protected abstract StyleRunConfig? Row { get; }

    string UIName => $"{GlobalData.CurMission?.missionType}MissionEnd";

    protected override (string Hers, string Mine) Lines => (Line(0), Line(1));

    /// <summary>
    /// With no current run, or a list too short for the index, the line is empty instead of an
    /// error.
    /// </summary>
    string Line(int index) => Row?.DialogsFinial.ElementAtOrDefault(index) ?? "";

    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            DDNA.Impression(UIName, Place);
    }

    protected override void OnHeard() => DDNA.Click(UIName, Place);

    protected abstract void FinishMission();

    protected override void Book() =>
        GLDControl.Together(() =>
        {
            // The run is finished before ShareProgress is called, within the same Together block,
            // so the shared progress comes after the ending.
            FinishMission();
            GLDControl.ShareProgress();
        });
}

public sealed class PickStyleEndDialogControl : StyleEndDialogControl
{
    protected override StyleRunConfig? Row => GlobalData.CurPickStyleBean?.ConfigBean;

    protected override void FinishMission()
    {
        GLDControl.AchievementUnit.ChangeProgress(AchievementType.PlayPickStyle, null, save: true);
        GLDControl.PickStyleUnit.FinishMission(save: true);
    }
}

public sealed class QuickStyleEndDialogControl : StyleEndDialogControl
{
    protected override StyleRunConfig? Row => GlobalData.CurQuickStyleBean?.ConfigBean;

    protected override void FinishMission() => GLDControl.QuickStyleUnit.FinishMission(save: true);
}
