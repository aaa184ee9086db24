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
    readonly List<Node> selfieBrandTransforms = [];
    string sceneName = nameof(DDNASceneName.catalog_scene);
    KVGuideManager? kvGuideManager;
    Routine? showTipRoutine;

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
        var balances = StetControl.Load();
        if (GameGlobalData.isPad)
            balances?.HideEvent();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        if (GLDControl.BrandUnit.IsHaveNewBrand())
            sceneName += "_new";
        DDNA.SceneEntered(sceneName);
        // The button at home says that there is something new, and it may hang far to the right.
        if (items.Find(item => GLDControl.BrandUnit.IsNewBrand(item.Brand.brandId)) is { } found)
            ScrollTo(found.Node);
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DDNA.SceneExit(sceneName);
    }

    /// <summary>The panels of a promotion's brands get its card. False when none of them is on the shelf.</summary>
    public bool OfferSelfie(SelfieBean selfie)
    {
        foreach (var item in items.Where(item => selfie.BrandIds.Contains(item.Brand.brandId)))
        {
            selfieBrandTransforms.Add(item.Node);
            item.OnSelfieBrandClick = panel =>
            {
                StopTip();
                SelfieInfoAttach.Create(selfie, item.Brand.brandId, panel.UiParent);
            };
        }
        if (selfieBrandTransforms.Count == 0)
            return false;
        ScrollTo(selfieBrandTransforms[0]);
        var marks = GLDControl.gldStateModel.OtherData;
        if (!marks.SheltBrandTip)
            showTipRoutine = StartRoutine(ShowTip());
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
            kvGuideManager.Live()?.Node.Destroy();
            yield return Wait.Seconds(HandPause);
            var sign = selfieBrandTransforms[turn % selfieBrandTransforms.Count];
            kvGuideManager = KVGuideManager.Create(sign).ShowHandClick(sign.WorldPosition);
            yield return Wait.Seconds(HandStays);
        }
    }

    void StopTip()
    {
        showTipRoutine?.Stop();
        kvGuideManager.Live()?.Node.Destroy();
    }
}
