namespace Hemline;

/// <summary>The button of one pose of the cover's shoot. A ring on it empties while the model plays it, and then it keeps a frame.</summary>
public sealed class CoverDesignPoseItem : KivoUINormalButton
{
    [Inject]
    SelectAnimationPoseSignal? SelectAnimationPoseSignal;

    [Inject]
    CoverDesignData? DesignData;

    [Bind]
    Node m_Select = null!;

    [Bind]
    Image m_Icon = null!,
        m_CdImage = null!;

    string m_AnimName = "";
    bool m_IsSelected;

    public static CoverDesignPoseItem Create(GameCovershootPoseData pose, Node parent)
    {
        var item = KivoLoad.Instantiate<CoverDesignPoseItem>("Prefab_ShotPoseItem", parent)!;
        item.m_AnimName = pose.m_AnimName;
        KivoSprite.SetSprite(item.m_Icon, pose.IconPath);
        return item;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SelectAnimationPoseSignal, SetSelect);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (m_IsSelected || DesignData is not { IsTakingShot: false })
            return;
        m_Select.Active = false;
        SelectAnimationPoseSignal?.Dispatch(m_AnimName);
    }

    void SetSelect(string animName)
    {
        if (animName != m_AnimName)
            Rest(isFramed: false);
        else if (!m_IsSelected)
        {
            float seconds = DesignData!.curRole!.Animation.GetAnimatinClipLength(new(animName));
            m_CdImage.Node.Active = m_IsSelected = true;
            m_CdImage.Fill = 1;
            Tween.Fill(m_CdImage, 0, seconds).Done(() => Rest(isFramed: true));
        }
    }

    void Rest(bool isFramed)
    {
        Tween.Cancel(m_CdImage);
        m_CdImage.Node.Active = m_IsSelected = false;
        m_Select.Active = isFramed;
    }
}
