/*
 * Opens the voucher scene: it notes whether the festival guide applies, creates the screen and
 * reports entry and exit to analytics, with the CollectionData that CollectionSceneModule binds.
 */
namespace Hemline;

/// <summary>The scene in which vouchers become designer clothes.</summary>
public sealed class GameCollectionSceneManager : GameGenericSceneBase
{
    [Inject]
    CollectionData CollectionData = null!;

    /// <summary>The models here are photographs.</summary>
    protected override void initCharacter() { }

    protected override void Start()
    {
        base.Start();
        // Needs both enough currency and no festival voucher yet: a player who holds 1 gets no
        // guide, however much currency there is.
        CollectionData.IsFestivalGuide =
            GLDControl.FestivalUnit.IsEnoughCurrency()
            && GLDControl.CollectionUnit.GetVoucherCount(CatalogsBrandID.Festival) == 0;
        CollectionScreenControl.Create();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        DDNA.SceneEntered(CollectionData.Place);
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DDNA.SceneExit(CollectionData.Place);
    }
}

public sealed class CollectionSceneModule : KivoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<CollectionData>();
    }
}
