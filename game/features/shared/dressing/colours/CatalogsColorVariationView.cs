namespace Hemline;

/// <summary>The tag of a closed variant: the bottle that it takes, and how many of them the player has.</summary>
public sealed class CatalogsColorVariationView : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    CatalogsData? CatalogsData;

    [Inject]
    MBBottleFreshSignal? MbBottleFreshSignal;

    [Bind]
    HangTag bottles = null!;

    KivoDressItemHolder? item;

    protected override void AddListeners()
    {
        Listen(CatalogsData?.CatalogColorVariationUpdateSignal, UpdateBottle);
        Listen(MbBottleFreshSignal, OnBottlesArrive);
    }

    /// <summary>Null hides it.</summary>
    public void SetData(KivoDressItemHolder? closed)
    {
        item = closed;
        Node.Active = item is not null;
        UpdateBottle();
    }

    void OnBottlesArrive(bool counts) => UpdateBottle();

    public void UpdateBottle()
    {
        if (item is null)
            return;
        bottles.Icon = ResourceManager.Load<Picture>(ColorBottles.Sprite(item.ColorID));
        bottles.Value = $"{GLDControl.ColorFeatureUnit.GetBottleCount(item.ColorID)} / 1";
    }
}
