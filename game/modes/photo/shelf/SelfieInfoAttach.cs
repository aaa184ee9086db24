/*
 * Shows one selfie mission on a brand's panel and starts it when the player goes on. Create puts a
 * card below the parent, and SetData stores the mission with its brand and has UpdateContent draw
 * them. OnNext works out the price, has it paid, and opens the selfie scene only if the payment
 * succeeds; Accept travels with the payment as a callback and records the acceptance.
 */
namespace Hemline;

/// <summary>The card of a promotion on its brand's panel: the wait, the reward, and a button that pays the energy and leads to the selfie.</summary>
public sealed class SelfieInfoAttach : GameView
{
    const string PayButton = "btnSelfie";

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    Label m_TextTimeSelfie = null!,
        m_TextReward = null!;

    [Bind]
    Image logo = null!;

    [Bind]
    Button m_BtnSelfieNext = null!;

    SelfieBean? curSelfie;
    int curSelfieBrandId;

    GameGLDOtherData Marks => GLDControl.gldStateModel.OtherData;

    /// <summary>
    /// A card that already hangs below the parent comes back unchanged, and the given selfie and
    /// brand are ignored; call SetData on it to show another.
    /// </summary>
    public static SelfieInfoAttach Create(SelfieBean selfie, int brand, Node parent)
    {
        if (parent.FirstBelow<SelfieInfoAttach>() is { } known)
            return known;
        var card = KivoLoad.Instantiate<SelfieInfoAttach>(
            "Prefab_SelfieInfoAttach",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        card.SetData(selfie, brand);
        return card;
    }

    public void SetData(SelfieBean selfie, int brand)
    {
        curSelfie = selfie;
        curSelfieBrandId = brand;
        UpdateContent();
    }

    /// <summary>The first promotion is free, as long as the player has never accepted one from a card.</summary>
    public void UpdateContent()
    {
        if (curSelfie is not { } selfie)
            return;
        // The flag is set on the mission itself and not just on the view, so OnNext reads the same
        // flag and charges 0.
        if (selfie.MissionID.Contains("001") && !Marks.FreeEnergyTracked)
            selfie.isCostedEnergy = true;
        m_BtnSelfieNext.Price = selfie.isCostedEnergy ? "" : $"{selfie.costEnergy}";
        m_BtnSelfieNext.Icon = selfie.isCostedEnergy
            ? null
            : ResourceManager.Load<Picture>("energy");
        KivoSprite.SetSprite(
            logo,
            "shelt/shelt_" + CatalogsDataExtension.GetBrandResName(curSelfieBrandId)
        );
        m_TextReward.Value = "+" + Figures.Grouped(selfie.RewardCoins);
        m_TextTimeSelfie.Value = TimeSpan.FromSeconds(selfie.ExpiredTime).toCdLabel();
    }

    void OnNext()
    {
        // The pattern also turns away a null mission, and one in any state but None, so an
        // accepted selfie is not paid again.
        if (curSelfie is not { State: SelfieState.None } selfie)
            return;
        GlobalData.CurMission = selfie;
        int cost = selfie.isCostedEnergy ? 0 : selfie.costEnergy;
        string source = DDNAView.SceneEnterSource;
        if (MissionEnergy.Pay(GLDControl, cost, source, PayButton, () => Accept(selfie)))
            GameSheltSceneManager.GoToSelfie();
    }

    void Accept(SelfieBean selfie)
    {
        // From here on UpdateContent gives no further mission away, while the flag below keeps
        // this one free of charge.
        Marks.FreeEnergyTracked = true;
        selfie.isCostedEnergy = true;
        GLDControl.MissionUnit.AcceptSelfie(selfie, curSelfieBrandId);
    }
}
