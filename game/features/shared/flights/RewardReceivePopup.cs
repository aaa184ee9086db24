/*
 * Shows a picture and waits for the receive button. Create opens the popup and sets the picture,
 * OnShowFinished allows the tap, and the tap fades the surroundings while the picture shrinks and
 * swoops to the end point. The popup closes only when that flight is done. Create returns null
 * when no popup could be shown.
 */
namespace Hemline;

/// <summary>One picture of a reward; received, it swoops to the building's sign.</summary>
public sealed class RewardReceivePopup : GameGenericPopupBase
{
    const float STAR_FLY_TIME = .8f,
        Fading = .3f,
        LandedWidth = 90;

    [Bind]
    Image rewardImage = null!;

    [Bind]
    Node endPoint = null!;

    /// <summary>What goes when the reward sets out.</summary>
    [Bind]
    List<Fade> hidden = [];

    bool isReady;

    public static RewardReceivePopup? Create(string spritePath)
    {
        var popup = ShowPopup<RewardReceivePopup>("popup_reward_receive");
        popup?.SetRewardIamge(spritePath);
        return popup;
    }

    public void SetRewardIamge(string spritePath) => KivoSprite.SetSprite(rewardImage, spritePath);

    protected override void OnCreated()
    {
        m_NeedMask = false;
        base.OnCreated();
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        isReady = true;
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        // BeginClose stands last, so another button or a tap during the opening does not start the
        // closing.
        if (buttonName != "reward_receive" || !isReady || !BeginClose())
            return;
        hidden.ForEach(part => Tween.Alpha(part, 0, Fading).Unscaled());
        var picture = rewardImage.Node;
        // The scale makes the picture land 90 wide whatever its size: a width of 450 shrinks to
        // .2.
        Tween.Scale(picture, LandedWidth / picture.Width, Fading);
        Tween
            .Path(
                picture,
                RewardStage.Swoop(picture.WorldPosition, endPoint.WorldPosition),
                STAR_FLY_TIME
            )
            .Ease(Ease.SineOut)
            .Done(ClosePopup);
        // Goes out as the picture sets off, not when it lands.
        KivoRoot.GetInstance<BuildingIconPlaySingal>()?.Dispatch();
    }
}
