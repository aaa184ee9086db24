namespace Hemline;

/// <summary>The steps of the first two lessons in the catalogs.</summary>
public enum CatalogsGuideStep
{
    Start,
    Open,
    Breath,
    SelectItem,
    Close,
    OpenShoes,
    SelectShoes,
    PayDress,
}

/// <summary>The overlay of the first order, and of the second, which teaches styles.</summary>
public sealed class CatalogsGuide : GuideOverlay
{
    bool isFirstStep = true;

    public static CatalogsGuide Load(bool isFirstFlow) =>
        Load<CatalogsGuide>(isFirstFlow ? "Prefab_CatalogsGuide" : "Prefab_CatalogsMissionGuide");

    protected override void AddListeners() => Listen(CatalogsData?.GuideNext, NextStep);

    public void NextStep(CatalogsGuideStep step, float delay) => Show((int)step, delay);

    /// <summary>The first step waits with its hand until the wish has been pointed out. When it comes again, the player knows the wish.</summary>
    protected override void DealHand()
    {
        base.DealHand();
        if (isFirstStep)
            ChangeHand(false, CatalogsGuideStep.Open);
        isFirstStep = false;
    }

    public void ChangeHand(bool shown, CatalogsGuideStep step) => ChangeHand(shown, (int)step);
}

/// <summary>The overlay of the lessons about brands and about colours. A step past its last one ends it.</summary>
public sealed class CatalogsGuideUnlock : GuideOverlay
{
    public static CatalogsGuideUnlock Load(bool isColour, bool isOwned = false) =>
        Load<CatalogsGuideUnlock>(
            isColour ? "Prefab_CatalogsColorGuide"
            : isOwned ? "Prefab_CatalogsOwnedGuide"
            : "Prefab_CatalogsUnlockGuide"
        );

    protected override void AddListeners() => Listen(CatalogsData?.GuideNextSignal, NextStep);

    public void NextStep(int step, float delay)
    {
        if (step < m_Steps.Count)
            Show(step, delay);
        else
            Node.Destroy();
    }
}
