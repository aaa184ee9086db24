/*
 * Colours the band for its brand and keeps its text current. Show sets the colours and writes the
 * text at once; from then on OnUpdate counts frames and lets Refresh choose again between a fixed
 * name and a countdown. Both ways of writing, Say and CountDown, also set whether the title is on
 * view, so either can follow the other.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>The band over a collection that belongs to an event: the event's name, or the time until it begins or ends.</summary>
public sealed class CollectionRibbon : Component
{
    const string Remaining = "game_txt_festival_time_remaining";
    const int FramesBetweenRefreshes = 50;

    [Bind]
    Panel m_FestivalBg = null!;

    [Bind]
    Label m_TextFestivalTitle = null!,
        m_TextFestival = null!;

    int brand,
        frameCount;

    public void Show(int brandId, bool isShown)
    {
        brand = brandId;
        Node.Active = isShown;
        if (!isShown)
            return;
        (uint ground, uint title, uint text) = brand switch
        {
            56 => (0xFFB81C48, 0xFFFFFFFF, 0xFFFFFF00),
            57 => (0xFFFFF0C4, 0xFF2B2B2B, 0xFF664D0D),
            CatalogsBrandID.Festival => (0xFF8F1538, 0xFFFFE65C, 0xFFFFFADE),
            61 => (0xFFE5E1FB, 0xFF000000, 0xFF000000),
            _ => (0xFF9B1B30, 0xFFFFFFFF, 0xFFFFFF00),
        };
        m_FestivalBg.Colour = new SKColor(ground);
        m_TextFestivalTitle.Colour = new SKColor(title);
        m_TextFestival.Colour = new SKColor(text);
        Refresh();
    }

    protected override void OnUpdate()
    {
        // The 51st frame refreshes, which is about every .85 seconds at 60 frames a second.
        // Refresh resets the count, so a call from Show starts the wait anew.
        if (++frameCount > FramesBetweenRefreshes)
            Refresh();
    }

    void Refresh()
    {
        frameCount = 0;
        // The first match wins, and the last branch takes any brand that no test claims.
        if (CatalogsDataExtension.IsCurFestivalCollection(brand))
            UpdateCurFestival();
        else if (CatalogsDataExtension.IsColoringCollection(brand))
            UpdateCurColoring();
        else if (CatalogsDataExtension.IsValentineCollection(brand))
            Say("game_txt_valentine_collections_n");
        else if (CatalogsDataExtension.IsSpringCollection(brand))
            Say("game_txt_springtime_collections_n");
        else
            Say("game_txt_christmas_collections_n");
    }

    void UpdateCurFestival()
    {
        // Before the start the band counts down to it, during the festival to its end, and
        // afterwards it shows a fixed name. The dates are held as ticks, hence the conversion to
        // DateTime.
        if (GameGlobalData.Now.Ticks < GameGlobalData.FestivalStartDate)
            CountDown("game_txt_festival_coming_soon", new(GameGlobalData.FestivalStartDate));
        else if (GameGlobalData.IsFestival)
            CountDown(Remaining, new(GameGlobalData.FestivalEndDate));
        else
            Say("game_txt_movie_collections_n");
    }

    void UpdateCurColoring()
    {
        var unit = GameGLDControl.Instance!.ColoringUnit;
        if (unit.IsWithInColoring())
            CountDown(Remaining, unit.GetColoringEndTime());
        else if (
            unit.GetColoringConfigBeanByBrand(brand) is { } row
            && unit.IsFinishMission(row.ID)
        )
            Say(row.MissionName);
        else
            Say("game_txt_coloring_coming_soon");
    }

    void Say(string key)
    {
        m_TextFestivalTitle.Node.Active = false;
        m_TextFestival.Value = Language.Get(key);
    }

    void CountDown(string title, DateTime until)
    {
        m_TextFestivalTitle.Node.Active = true;
        m_TextFestivalTitle.Value = Language.Get(title);
        m_TextFestival.Value = HomeRightBaseButtonControl.DaysOrHours(until - GameGlobalData.Now);
    }
}
