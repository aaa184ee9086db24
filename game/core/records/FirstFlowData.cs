namespace Hemline;

/// <summary>Which lessons the player has had. Whole numbers are 1 when a lesson is over.</summary>
public sealed class FirstFlowData
{
    public bool isGuideMission;
    public CollectionFistFlowStep collectionFirstFlowStateFlags;
    public AccFistFlowStep AccState;
    public UnlockFistFlowStep UnlockState;
    public int CoverGuide;
    public int PickStyleGuide;
    public int clothingUnlock;
    public int ColorBottleState;
    public int QuickStyleGuide;
    public InsertFlowStep InsertStep = InsertFlowStep.None;
    public FirstCharacterCustomizationStep CharacterCustomizationStep;
    public FirstColoringStep ColoringStep;
}
