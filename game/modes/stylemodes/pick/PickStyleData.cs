namespace Hemline;

/// <summary>The state of a pick-style run.</summary>
public sealed class PickStyleData : StyleRunData
{
    /// <summary>The mannequin that the player dresses.</summary>
    public KivoRoleEntity CurRole = null!;

    /// <summary>One photo for each outfit. The scene frees them.</summary>
    public readonly List<Picture> StylePhotos = [];

    /// <summary>True: an outfit is finished, which gains time. False: a wrong card loses some.</summary>
    public readonly Signal<bool> PickStyleAddTimeSignal = new();

    public PickStyleBean Bean => Game.PickStyleUnit.CurBean!;

    public override MissionType Mode => MissionType.PickStyle;
    public override DDNASceneName Place => DDNASceneName.pickStyle_scene;
    public override PickStyleConfigBean Row => Bean.ConfigBean!;
    public override int TotalAmount => 5;
    public override int NormalTimeLength => 45;
    public override bool IsTutorialOver => Game.FirstFlowUnit.IsPickStyleOver;
    protected override string TutorialName => "pickStyle";

    public override bool IsPlayable =>
        Game.PickStyleUnit.CurBean is { State: not PickStyleState.MiniGame, ConfigBean: not null };

    /// <summary>The pieces of an outfit, in the order in which they are to be found.</summary>
    public List<string> Outfit(int index) =>
        Game.PickStyleUnit.GetClothesConfigBeanByID(Row.ClothesIds[index])!.ModelDressIds;

    /// <summary>Freezes a figure in the pose of an outfit's photo.</summary>
    public static void Pose(KivoRoleEntity role, int index)
    {
        var animator = role.Animation.animator;
        animator.Play("clothes_pose", 0, Game.PickStyleUnit.GetAnimationRatioTime(index));
        animator.Speed = 0;
        animator.Update(0);
        role.Dress.ClearClothTransformMotion();
    }

    public override void MarkPaid() => Bean.State = PickStyleState.MiniGame;

    public override void ReportPrize(int amount, DDNAVirtualName currency) =>
        ReportPrize(amount, currency, "pickStyle_reward");

    public override void FinishTutorial()
    {
        base.FinishTutorial();
        Game.FirstFlowUnit.ChangePickStyleState(save: true);
    }

    public override void Reset()
    {
        base.Reset();
        Photos.Free(StylePhotos);
    }
}

public sealed class PickStyleSceneModule : StyleRunSceneModule<PickStyleData>;
