namespace Hemline;

/// <summary>The button of one pose. A ring on it empties while the current character plays that pose.</summary>
public class CovershootPoseAnimItemButton : KivoUINormalButton
{
    [Inject]
    SelectAnimationPoseSignal? SelectAnimationPoseSignal;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    Image m_Icon = null!,
        m_CdImage = null!;

    string animName = "";
    bool isSelected;

    /// <summary>Who plays the pose.</summary>
    protected virtual KivoRoleEntity? Poser => roleControl.CurRole;

    /// <summary>A tap now asks for the pose.</summary>
    protected virtual bool CanPose => true;

    public static CovershootPoseAnimItemButton Create(GameCovershootPoseData pose, Node parent)
    {
        var button = KivoLoad.Instantiate<CovershootPoseAnimItemButton>("PoseItemParent", parent)!;
        button.init(pose);
        return button;
    }

    public void init(GameCovershootPoseData pose)
    {
        animName = pose.m_AnimName;
        KivoSprite.SetSprite(m_Icon, pose.IconPath);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SelectAnimationPoseSignal, SetSelect);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (!isSelected && CanPose)
            SelectAnimationPoseSignal?.Dispatch(animName);
    }

    void SetSelect(string animName)
    {
        if (animName != this.animName)
            Rest(isPlayed: false);
        else if (!isSelected)
        {
            float seconds = Poser?.Animation.GetAnimatinClipLength(new(animName)) ?? 0;
            m_CdImage.Node.Active = isSelected = true;
            m_CdImage.Fill = 1;
            Tween.Fill(m_CdImage, 0, seconds).Done(() => Rest(isPlayed: true));
        }
    }

    /// <param name="isPlayed">The pose has come to its end; else another one has taken its place.</param>
    protected virtual void Rest(bool isPlayed)
    {
        Tween.Cancel(m_CdImage);
        m_CdImage.Node.Active = isSelected = false;
    }
}
