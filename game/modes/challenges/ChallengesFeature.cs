/*
 * Hooks the league popup, the outfit-of-the-day button and two icon flights into the home screen.
 * Plug registers them, and each flight ends at once when there is nothing to announce. A button
 * waiting for its flight is kept at scale zero, so either the flight or RevealIfPassedOver has to
 * bring it back to full size.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>What the league and the two challenges bring to the home screen.</summary>
sealed class ChallengesFeature : HomeFeature
{
    static GameGLDControl Game => GameGLDControl.Instance!;

    public override void Plug(HomeHooks home)
    {
        home.League = static closed => GeneralRankPopupView.Create()?.onClose = closed;
        home.OotdButton = static strip =>
            KivoLoad.Instantiate(nameof(OotdButton), strip, KivoLoad.TransStayOption.Local);
        home.FlyIns.Add(FlyOotdIcon);
        home.FlyIns.Add(FlyOutfitIcon);
    }

    /// <summary>A button that waits for its flight shows without one when the greetings have gone by without it.</summary>
    public static void RevealIfPassedOver(Node button)
    {
        // Scale zero marks a button that still waits. Without a HomeLoadControl in the world, or
        // while it is busy, the button stays hidden.
        if (
            button.Scale == Vector3.Zero
            && button.World.First<HomeLoadControl>() is { IsIdle: true }
        )
            button.Scale = Vector3.One;
    }

    static IEnumerator FlyOotdIcon(InherentControl hud)
    {
        if (
            Game.OotdUnit.CurBean is not { isNeedFlyIcon: true } ootd
            || hud.OotdButtonNode is not { } button
        )
            yield break;
        using var hold = TouchLock.Hold(hud);
        // Cleared before the flight, so a flight that is broken off does not start again for this
        // challenge.
        ootd.isNeedFlyIcon = false;
        DDNA.Impression("ootdButton", DDNASceneName.home_scene, "button");
        yield return hud.FlyIn(button, button);
    }

    static IEnumerator FlyOutfitIcon(InherentControl hud)
    {
        var battles = Game.OutfitUnit.OutfitData;
        if (battles.IsOutfitIconFlied || !BattleDoor.IsKnown)
            yield break;
        yield return hud.RightButtons.FlyRightButton(HomeRightButtonType.OutfitBtnRoot);
        // OutfitBtnControl sets this content to zero while the icon has not flown, so it is set to
        // full size here.
        hud.RightButtons.Find(HomeRightButtonType.OutfitBtnRoot)?.Content.Scale = Vector3.One;
        // Set and saved only after the flight, so one that is broken off is tried again.
        battles.IsOutfitIconFlied = true;
        Game.SaveState2();
    }
}
