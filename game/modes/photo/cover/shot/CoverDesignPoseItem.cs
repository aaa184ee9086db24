namespace Hemline;

/// <summary>The button of one pose of the cover's shoot. Once the model has played it, it keeps a frame.</summary>
public sealed class CoverDesignPoseItem : CovershootPoseAnimItemButton
{
    const float Pale = .35f,
        FadeSeconds = .2f;

    [Inject]
    CoverDesignData? DesignData;

    [Bind]
    Node m_Select = null!;

    [Bind]
    Fade look = null!;

    protected override KivoRoleEntity? Poser => DesignData?.curRole;
    protected override bool CanPose => DesignData is { IsTakingShot: false };

    public static new CoverDesignPoseItem Create(GameCovershootPoseData pose, Node parent)
    {
        var item = KivoLoad.Instantiate<CoverDesignPoseItem>("Prefab_ShotPoseItem", parent)!;
        item.init(pose);
        return item;
    }

    /// <summary>Pale while the photographer is busy with another pose.</summary>
    public void Wait(bool isWaiting) => Tween.Alpha(look, isWaiting ? Pale : 1, FadeSeconds);

    protected override void OnClick()
    {
        if (CanPose)
            m_Select.Active = false;
        base.OnClick();
    }

    protected override void Rest(bool isPlayed)
    {
        base.Rest(isPlayed);
        m_Select.Active = isPlayed;
    }
}
