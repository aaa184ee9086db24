/*
 * Lets a newcomer try on a fixed set of pieces and saves the result when she is done. Load opens
 * the panel or returns the one already open, and SetData fills the cells and moves the home camera
 * to her. Taps change only the shared WornChoice, which MarkWorn shows on the cells;
 * CloseSelectDress stores it and then runs the caller's action.
 */
using System.Numerics;

namespace Hemline;

/// <summary>A newcomer dresses her new character from nine pieces, in the shop.</summary>
public sealed class SelectClothesControl : BackButtonView
{
    const float CameraSeconds = .5f,
        SoundDelay = .25f;
    static readonly Vector3 ShotAngles = new(8, 180, 0);

    /// <summary>She stands in the middle of what the rail leaves free.</summary>
    static Vector3 Shot => GameGlobalData.isPad ? new(.56f, 1.36f, 3.8f) : new(.8f, 1.4f, 3.8f);

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    List<SelectClothesDressItemsView> m_DressItems = [];

    WornChoice worn = null!;
    Action finishAction = null!;

    /// <summary>An open one stays as it is, and keeps its own action.</summary>
    public static SelectClothesControl Load(Action finished)
    {
        if (Host.Current.World.First<SelectClothesControl>() is { } open)
            return open;
        var control = KivoLoad.InstantiateOrCreate<SelectClothesControl>(
            "Prefab_ClothesSelection",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );
        control.SetData(finished);
        return control;
    }

    void SetData(Action finished)
    {
        finishAction = finished;
        // Reach ignores a step that is already passed, so opening the panel again cannot set
        // progress back.
        GLDControl.FirstFlowUnit.Reach(FirstCharacterCustomizationStep.Start);
        var her = roleControl.CurRole!;
        worn = new(GLDControl, her, Fillers.WornBy(her));
        foreach (var (i, cell) in m_DressItems.Index())
        {
            // A cell beyond the end of the id list gets null instead of raising an error.
            string? id = GameGLDConfig.VER_147_G_DRESS_IDS.ElementAtOrDefault(i);
            cell.SetData(id is null ? null : GLDControl.ConfigHolder.GetItemHolder(id));
            cell.OnDressItemClick = Toggle;
        }
        MarkWorn();
        HomeCameraController.Instance?.SetGestureEnable = false;
        HomeCameraController.Instance?.MoveTo(Shot, ShotAngles, CameraSeconds, Ease.CubicInOut);
        Tween.Call(this, SoundDelay, () => KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116));
    }

    void Toggle(KivoDressItemHolder item)
    {
        if (worn.IsChosen(item))
            worn.Drop(item);
        else
            worn.Choose(item);
        // All cells are asked again, not just the tapped one, so that a piece which gave way to
        // the new choice loses its mark too.
        MarkWorn();
    }

    void MarkWorn()
    {
        foreach (var cell in m_DressItems)
            cell.UpdateSelect(worn);
    }

    public void CloseSelectDress()
    {
        // A second press while the panel is leaving must not store the outfit or run the action
        // twice.
        if (Node.IsLeaving)
            return;
        Node.Destroy();
        // The outfit and the step are recorded before the action runs, so whatever it opens finds
        // dressing finished.
        GLDControl.Together(() =>
        {
            worn.Store();
            GLDControl.FirstFlowUnit.Reach(FirstCharacterCustomizationStep.DressEnd);
        });
        finishAction();
    }

    /// <summary>
    /// Back counts as done, not as cancel: the outfit is stored and the flow goes on. True reports
    /// the press as handled.
    /// </summary>
    public override bool HandleBackButtonPress()
    {
        CloseSelectDress();
        return true;
    }
}
