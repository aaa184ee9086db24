/*
 * Numbers the steps of the guided flows, one enum for each, rising in the order of the flow. A
 * member without a number is one more than the member before it, so an inserted step shifts those
 * after it.
 */
namespace Hemline;

/// <summary>How far the player is in the first order, from the client's entrance to her thanks.</summary>
public enum FistFlowStep
{
    /// <summary>
    /// With None at -1, the default value 0 is no named step.
    /// </summary>
    None = -1,
    Start = 1,
    Selected,
    Dialoged,
    Catalogs,
    CoolDown,
    Fitting,
    Saled,
    Finish,
}

public enum SeflieFistFlowStep
{
    None = -1,
    Booking = 1,
    Finish,
}

public enum CollectionFistFlowStep
{
    None,
    Collection,
    MiniGame,
    Finish,
}

public enum AccFistFlowStep
{
    None,
    Category,
    Finish = 3,
}

public enum UnlockFistFlowStep
{
    None,
    Category,
    Finish,
}

/// <summary>
/// Only the first step is numbered, so they run from 200 to 205.
/// </summary>
public enum InsertFlowStep
{
    None = -1,
    Catalog_Loaded = 200,
    Catalog_OpenDress,
    Catalog_SelectedDress,
    Catalog_OpenShoes,
    Catalog_SelectShoes,
    Catalog_Payed,
}

public enum FirstCharacterCustomizationStep
{
    None,
    Start,
    DressEnd,
    MakeupEnd,
}

public enum FirstColoringStep
{
    None,
    Start,
    EnterColoring,
    Pinch,
    Finish,
}

public enum FestivalFistFlowStep
{
    None,
    HUD,
    Collection,
    MiniGame,
    Store,
    Finish,
}
