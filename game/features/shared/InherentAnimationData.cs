namespace Hemline;

/// <summary>A character who stands about.</summary>
public class InherentAnimationData : ISceneAnimationData
{
    readonly KVAnimationData standby = new("standby");

    public virtual KVAnimationData? GetNextAnimData() => standby;

    /// <summary>She drops whatever she did, and idles as in the shop.</summary>
    public static void Idle(KivoRoleEntity role)
    {
        role.Node.Active = true;
        var animation = role.Animation;
        animation.m_OnPlayAnimation = animation.m_OnFinishAnimation = null;
        animation.SetAnimatorController("InherentAnimator");
        animation.SetAnimationData(new InherentAnimationData());
        animation.SetAutoSwithEnable(true);
        animation.SwitchAnimation();
    }
}
