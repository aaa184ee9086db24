/*
 * Adds to the turning wheel what does not depend on how spins are counted. The rows are read
 * before the popup opens; a subclass's BeginSpin then uses SpinsOfPack and the two reports. When
 * the wheel stops, OnComplete starts a routine that celebrates, waits and ends in the base's
 * PayLater.
 */
using System.Collections;

namespace Hemline;

/// <summary>What both golden wheels share: their rows, fireworks for the two largest prizes, and what analytics hears of their spins.</summary>
public abstract class GoldenWheelPopup : GameWheelBasePopup
{
    const float FireworksDelay = .5f;
    const string SpinButtonId = "premiumWheel_btnSpin";

    /// <summary>The row of the store that says how many spins a tap grants.</summary>
    protected KivoStoreID m_StoreID = KivoStoreID.Wheel;

    [Inject]
    GameStoreData gameStoreData = null!;

    protected override DDNASceneName WheelName => DDNASceneName.wheel_golden;

    /// <summary>
    /// 0 when the store has no row for m_StoreID; GamePremiumWheelPopup then turns only on spins
    /// already held.
    /// </summary>
    protected int SpinsOfPack => gameStoreData.GetStoreItemData(m_StoreID)?.PremiumWheelCount ?? 0;

    /// <summary>
    /// Compares bare amounts, whatever the reward type: of 50, 200, 100 and 80, the slots with 200
    /// and 100 qualify.
    /// </summary>
    bool IsGreatPrize =>
        Rows.OrderByDescending(static row => row.PrizeAmount).Take(2).Contains(Rows[m_ItemNumber]);

    protected override List<SpinWheelConfigBean> GetSpinWheelData() =>
        GameGLDSpinWheelUnit.GetPremiumWheelBeans();

    protected static void ReportSpinsGranted(int spins) =>
        DDNA.Transaction(
            new(
                false,
                null,
                new DDNAVirtual(spins, DDNAVirtualName.premiumWheelCount),
                SpinButtonId
            )
        );

    protected static void ReportSpinSpent() =>
        DDNA.Transaction(
            new(true, new DDNAVirtual(1, DDNAVirtualName.premiumWheelCount), null, SpinButtonId)
        );

    /// <summary>
    /// The base version is not called, so PayLater runs once, from the routine. The prize sets out
    /// about 1.5 seconds after the stop: .5 here and 1 in PayLater.
    /// </summary>
    protected override void OnComplete() => StartRoutine(CompleteEffect());

    IEnumerator CompleteEffect()
    {
        Celebrate(IsGreatPrize ? "game_pose02" : "game_pose01");
        yield return Wait.Seconds(FireworksDelay);
        if (IsGreatPrize)
        {
            KivoAudio.PlaySound("sound_effect/fireworks_spinwheel");
            PlayOnCreateParticleCreate.Create(Node, default, "fireworks");
        }
        PayLater();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        StoreReport.Gone();
        DDNA.SceneChanged(WheelName, DDNASceneName.home_scene);
    }
}
