using System.Numerics;

namespace Hemline;

/// <summary>What the screens over the shop share, and the signals by which they talk.</summary>
public sealed class InherentData
{
    /// <summary>The promotion being played, and its photos in the order of their taking.</summary>
    public SelfieBean? CurSelfieBean;
    public readonly List<Picture> selfiePhotoSprites = [];

    /// <summary>The shop's mirror. It is shown while selfies are taken in it.</summary>
    public Node? Mirror
    {
        get => field.Live();
        set;
    }

    /// <summary>The client who is in the shop.</summary>
    public KivoRoleEntity? ClientRole
    {
        get => field.Live();
        set;
    }

    public readonly Signal<GameGLDClientBean> ClientItemClick = new();

    /// <summary>The player's character looks different now.</summary>
    public readonly Signal UpdateAvatar = new();

    /// <summary>The first lessons may go on.</summary>
    public readonly Signal FirstFlowChange = new();

    /// <summary>The missions have changed behind the home screen's back.</summary>
    public readonly Signal DebugUpdateMission = new();

    /// <summary>True puts the item on, false takes it off.</summary>
    public readonly Signal<KivoDressItemHolder, bool> SelectSelfieDressItemSignal = new();
    public readonly Signal SelfieDressChangedSignal = new();

    /// <summary>The promotion's lesson: 1 another brand, 2 an item put on, 3 next.</summary>
    public readonly Signal<int> GuideNext = new();
    public readonly Signal CollectSelfieMission = new();

    /// <summary>The mission's client, outside the door; one who is there already stays as she is, whatever the mission.</summary>
    public KivoRoleEntity? CreateClient(MissionBean pBean)
    {
        if (ClientRole is not null)
            return ClientRole;
        if (
            pBean.ClientBean is not { } client
            || KivoRoot
                .GetInstance<KivoRoleControl>()!
                .GetOrCreateMainRole(client.RoleConfigId, client.RoleId.ToString(), true)
                is not { } role
        )
            return null;
        if (pBean.State == MissionState.DDOrdered)
        {
            role.Node.Position = new(-1.2f, 0, 0);
            role.Node.Turn = new(0, 90, 0);
        }
        else
            role.Node.Position = new Vector3(-30, 0, 0);
        role.Node.Active = true;

        var idling = new KVSceneAnimationData();
        idling.SetStanbyData(new("standby02", "", WrapMode.Loop));
        var animation = role.Animation;
        animation.SetAnimatorController("DeliveryAnimator");
        animation.SetAnimationData(idling);
        animation.SetCrossEnable(true);
        animation.SetAutoSwithEnable(true);
        animation.SwitchAnimation();

        role.CustomData = null;
        pBean.Show(role, isNew: pBean.State == MissionState.Ordered);
        return ClientRole = role;
    }
}
