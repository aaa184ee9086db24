/*
 * Groups the later features' records into one stored state, next to the first part of the career.
 * Each section starts as a new object, so a fresh record can be used without null checks.
 */
namespace Hemline;

/// <summary>A career, second part.</summary>
public sealed class GameGLDStateData2 : IStateData
{
    /// <summary>
    /// Marks for this part alone; the first part keeps its own dictionary.
    /// </summary>
    public Dictionary<string, bool> unitInitDic = [];
    public GameGLDCoverData CoverData = new();
    public GameGLDPickStyleData PickStyleData = new();
    public GameAppsflyerData AppsflyerData = new();
    public GameGLDAchievementData AchievementData = new();
    public GameGLDDailyDealData DailyDealData = new();
    public GameGLDColorFeatureData ColorFeatureData = new();
    public GameGLDQuickStyleData QuickStyleData = new();
    public GameGLDFestivalData FestivalMovieData = new();
    public GameGLDSpinWheelData SpinwheelData = new();
    public GameGLDFashionTourData FashionTourData = new();
    public GameGLDOutfitData OutfitData = new();
    public GameGLDColoringData ColoringData = new();

    /// <summary>
    /// Differs from the first part's "gameGLDState", which keeps the two records apart.
    /// </summary>
    public string GetStateName() => "gameGLDState2";

    public string ToLogString() => $"{GetStateName()}: CoverData[{CoverData.FinishIds.Count}]";

    public object Clone() => Json.Copy(this);
}
