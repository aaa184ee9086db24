namespace Hemline.Spare;

/// <summary>
/// A brand on a shelf can offer a promotion by itself. The shelf's own scene offers them for its brands
/// (<see cref="GameSheltSceneManager.OfferSelfie"/>).
/// </summary>
public static class ShelfItemSelfies
{
    static GameGLDControl Game => GameGLDControl.Instance!;

    extension(CatelogSheltItemView item)
    {
        /// <summary>From now on the brand's panel opens with the promotion's card, unless the brand is locked.</summary>
        /// <param name="isSelfieLook">Whoever waited for a tap on the brand still hears of it.</param>
        public void SetSelfieMode(SelfieBean selfie, bool isSelfieLook = true)
        {
            var told = isSelfieLook ? item.OnSelfieBrandClick : null;
            item.OnSelfieBrandClick = panel =>
            {
                item.OnSelfieModeClick(selfie, panel);
                told?.Invoke(panel);
            };
        }

        /// <summary>Gives the promotion a free countdown of one minute, and its card to the panel. The card's button takes the energy.</summary>
        public void OnSelfieModeClick(SelfieBean selfie, CatelogInfoPanel? panel)
        {
            selfie.TimerID = Game.TimerUnit.GetIdleMissionTimerID();
            Game.TimerUnit.SetSelfieTimerText(selfie.TimerID);
            selfie.Timer?.ChangeInterval(TimeSpan.FromMinutes(1), changeTarget: false);
            if (panel.Live() is { } open)
                SelfieInfoAttach.Create(selfie, item.Brand.brandId, open.UiParent);
        }

        /// <summary>Takes the promotion up without its card, and so without its price. It begins at home.</summary>
        public void EnterSelfie(SelfieBean selfie)
        {
            if (selfie.State != SelfieState.None)
                return;
            Game.MissionUnit.AcceptSelfie(selfie, item.Brand.brandId);
            Game.SaveState();
            GameSheltSceneManager.GoToSelfie();
        }
    }
}
