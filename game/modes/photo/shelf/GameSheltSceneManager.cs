using System.Collections;

namespace Hemline;

/// <summary>The shelf with the signs of all brands. A brand that offers a promotion is pointed out, once in a career.</summary>
public sealed class GameSheltSceneManager : GameGenericSceneBase
{
    const float ScrollSeconds = .5f,
        HandPause = .5f,
        HandStays = 2.2f;

    [Bind]
    Node m_ItemParent = null!,
        m_ItemComingSoon = null!;

    [Bind]
    Scroll shelf = null!;

    readonly List<CatelogSheltItemView> items = [];

    /// <summary>The signs of the brands that offer a promotion.</summary>
    readonly List<Node> SelfieBrandTransforms = [];
    string m_SceneName = nameof(DDNASceneName.catalog_scene);
    KVGuideManager? _kvGuideManager;
    Routine? _showTipRoutine;

    /// <summary>Nobody stands at the shelf.</summary>
    protected override void initCharacter() { }

    protected override void initUI()
    {
        base.initUI();
        foreach (var brand in GLDControl.BrandUnit.GetAlllBrandBeans())
        {
            if (!brand.IsShowShelf)
                continue;
            var item = KivoLoad.Instantiate<CatelogSheltItemView>(
                "Prefab_ShelfItem",
                m_ItemParent
            )!;
            item.SetBrandData(brand);
            items.Add(item);
        }
        m_ItemComingSoon.Index = int.MaxValue;
        StetControl.Load();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        if (GLDControl.BrandUnit.IsHaveNewBrand())
            m_SceneName += "_new";
        DDNA.SceneEntered(m_SceneName);
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DDNA.SceneExit(m_SceneName);
    }

    /// <summary>The panels of a promotion's brands get its card. False when none of them is on the shelf.</summary>
    public bool OfferSelfie(SelfieBean selfie)
    {
        foreach (var item in items.Where(item => selfie.BrandIds.Contains(item.Brand.brandId)))
        {
            SelfieBrandTransforms.Add(item.Node);
            item.OnSelfieBrandClick = panel =>
            {
                StopTip();
                SelfieInfoAttach.Create(selfie, item.Brand.brandId, panel.UiParent);
            };
        }
        if (SelfieBrandTransforms.Count == 0)
            return false;
        ScrollTo(SelfieBrandTransforms[0]);
        var marks = GLDControl.gldStateModel.OtherData;
        if (!marks.SheltBrandTip)
            _showTipRoutine = StartRoutine(ShowTip());
        marks.SheltBrandTip = true;
        GLDControl.SaveState();
        return true;
    }

    /// <summary>Opens the order book at a promotion that was put off. Its button leads home, where the selfie begins.</summary>
    public void ShowQueue(SelfieBean selfie) =>
        MissionQueuePanel.Create(selfie)?.OnSelfieBtnClick = GoToSelfie;

    internal static void GoToSelfie()
    {
        GameGlobalData.Instance!.IsNeedContinueSelfie = true;
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }

    void ScrollTo(Node sign)
    {
        var start = shelf.At;
        shelf.Reveal(sign);
        var to = shelf.At;
        if (to == start)
            return;
        shelf.At = start;
        TouchLock.HoldFor(this, ScrollSeconds);
        Tween.Value(shelf, start.X, to.X, ScrollSeconds, x => shelf.At = start with { X = x });
    }

    /// <summary>A hand goes from one promoted brand to the next, until one is tapped.</summary>
    IEnumerator ShowTip()
    {
        for (int turn = 0; ; turn++)
        {
            _kvGuideManager.Live()?.Node.Destroy();
            yield return Wait.Seconds(HandPause);
            var sign = SelfieBrandTransforms[turn % SelfieBrandTransforms.Count];
            _kvGuideManager = KVGuideManager.Create(sign).ShowHandClick(sign.WorldPosition);
            yield return Wait.Seconds(HandStays);
        }
    }

    void StopTip()
    {
        _showTipRoutine?.Stop();
        _kvGuideManager.Live()?.Node.Destroy();
    }
}
