/*
 * Gives access to the feature parts of one stored record, _data, and keeps the marks of the units
 * that have set up their part. A class such as GameGLDCoverData is handed out by reference, so a
 * change to it is a change to the record. None of the getters or marks saves; SaveState does that.
 */
namespace Hemline;

/// <summary>The record of a career, second part.</summary>
public sealed class GameGLDStateModel2 : StateModel<GameGLDStateData2>, IUnitMarks
{
    public GameGLDCoverData CoverData => _data.CoverData;
    public GameGLDPickStyleData PickStyleData => _data.PickStyleData;
    public GameAppsflyerData AppsflyerData => _data.AppsflyerData;
    public GameGLDAchievementData Achievements => _data.AchievementData;
    public GameGLDDailyDealData DailyDealData => _data.DailyDealData;
    public GameGLDColorFeatureData ColorFeatureData => _data.ColorFeatureData;
    public GameGLDQuickStyleData QuickStyleData => _data.QuickStyleData;
    public GameGLDFestivalData FestivalData => _data.FestivalMovieData;
    public GameGLDSpinWheelData SpinWheelData => _data.SpinwheelData;
    public GameGLDFashionTourData FashionTourData => _data.FashionTourData;
    public GameGLDOutfitData OutfitData => _data.OutfitData;
    public GameGLDColoringData ColoringData => _data.ColoringData;

    /// <summary>
    /// The key alone counts; the bool stored with it is not read.
    /// </summary>
    public bool IsUnitInited(string unit) => _data.unitInitDic.ContainsKey(unit);

    /// <summary>
    /// Marking a unit twice is harmless, since TryAdd leaves an existing entry alone.
    /// </summary>
    public void SetUnitInited(string unit) => _data.unitInitDic.TryAdd(unit, true);

    public bool SaveState() => Save();
}
