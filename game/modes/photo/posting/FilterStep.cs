using System.Collections;

namespace Hemline;

/// <summary>The page of a photo popup on which the chosen photo gets one of the filters, or none.</summary>
public sealed class FilterStep : Component
{
    const float ScrollSeconds = .3f;

    [Bind]
    RawPicture m_FilterStepMainImage = null!;

    [Bind]
    KivoScrollControl m_ScrollControl = null!;

    readonly List<SelectFilterBtn> filterBtns = [];
    SelectFilterBtn? lastFilterBtn;

    /// <summary>The chosen filter, or null.</summary>
    public Filter? Filter => lastFilterBtn?.Filter;

    public void Open(Picture photo)
    {
        Node.Active = true;
        m_FilterStepMainImage.Picture = photo;
        if (filterBtns.Count == 0)
            AddButtons(photo);
        foreach (var button in filterBtns)
            button.OnlyChangeSprite(photo);
        StartRoutine(ScrollToChoice());
    }

    void AddButtons(Picture photo)
    {
        foreach (int index in GameInstaFilterData.FilterDataDic.Keys)
        {
            var button = KivoLoad.Instantiate<SelectFilterBtn>(
                nameof(SelectFilterBtn),
                m_ScrollControl.GridGroup.Node
            )!;
            button.SetData(index, photo);
            button.onBtnClick = OnSelectFilterBtnClick;
            filterBtns.Add(button);
        }
        m_ScrollControl.InitSize();
    }

    /// <summary>The strip begins at its start, and moves on until the chosen filter is in its middle.</summary>
    IEnumerator ScrollToChoice()
    {
        using var hold = TouchLock.Hold(this);
        var strip = m_ScrollControl.ScrollRect;
        strip.Place = default;
        yield return Wait.FrameEnd;
        if (lastFilterBtn is not null)
        {
            float window = strip.Node.Size.X,
                all = strip.Content!.Size.X,
                middle = (filterBtns.IndexOf(lastFilterBtn) + .5f) * all / filterBtns.Count,
                goal = Math.Clamp((middle - window / 2) / (all - window), 0, 1);
            Tween.Value(strip, 0, goal, ScrollSeconds, share => strip.Place = new(share, 0));
        }
        yield return Wait.Seconds(ScrollSeconds); // also keeps a double tap from skipping the page
    }

    /// <summary>A second tap takes the filter off again.</summary>
    void OnSelectFilterBtnClick(SelectFilterBtn button)
    {
        lastFilterBtn?.SetSelect(false);
        lastFilterBtn = button == lastFilterBtn ? null : button;
        lastFilterBtn?.SetSelect(true);
        m_FilterStepMainImage.Filter = Filter;
    }
}
