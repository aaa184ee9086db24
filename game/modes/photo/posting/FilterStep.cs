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

    readonly List<SelectFilterBtn> m_FilterBtns = [];
    SelectFilterBtn? m_LastFilterBtn;

    /// <summary>The chosen filter, or null.</summary>
    public Filter? Filter => m_LastFilterBtn?.Filter;

    public void Open(Picture photo)
    {
        Node.Active = true;
        m_FilterStepMainImage.Picture = photo;
        if (m_FilterBtns.Count == 0)
            AddButtons(photo);
        foreach (var button in m_FilterBtns)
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
            m_FilterBtns.Add(button);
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
        if (m_LastFilterBtn is not null)
        {
            float window = strip.Node.Size.X,
                all = strip.Content!.Size.X,
                middle = (m_FilterBtns.IndexOf(m_LastFilterBtn) + .5f) * all / m_FilterBtns.Count,
                goal = Math.Clamp((middle - window / 2) / (all - window), 0, 1);
            Tween.Value(strip, 0, goal, ScrollSeconds, share => strip.Place = new(share, 0));
        }
        yield return Wait.Seconds(ScrollSeconds); // also keeps a double tap from skipping the page
    }

    /// <summary>A second tap takes the filter off again.</summary>
    void OnSelectFilterBtnClick(SelectFilterBtn button)
    {
        m_LastFilterBtn?.SetSelect(false);
        m_LastFilterBtn = button == m_LastFilterBtn ? null : button;
        m_LastFilterBtn?.SetSelect(true);
        m_FilterStepMainImage.Filter = Filter;
    }
}
