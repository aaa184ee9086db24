using System.Numerics;

namespace Hemline;

/// <summary>The magazine cover of a sale: the client poses in her new look, at the place that she is off to.</summary>
public sealed class SaleCover : GameView
{
    /// <summary>A place out of sight, where she faces the shop's light.</summary>
    static readonly Vector3 Studio = new(0, 0, 30);

    static readonly string[] Poses = ["sold01", "sold02", "sold03"];

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    RawPicture m_Photo = null!;

    [Bind]
    CharacterFilm m_Film = null!;

    [Bind]
    Label m_Caption = null!;

    [Bind]
    Label m_Byline = null!;

    KivoRoleEntity? model;

    public void Show(MissionBean mission)
    {
        var (row, client) = (mission.ConfigBean!, mission.ClientBean!);
        m_Photo.Picture = ResourceManager.Load<Picture>(StoryPlaces.OfSale(row));
        m_Caption.Text = row.MissionName;
        m_Byline.Value = string.Format(
            Language.Get("sale_byline"),
            Language.Get(client.ClientFirstName)
        );
        model = roleControl.CreateTempRole(client.RoleConfigId, "cover", null, false);
        if (model is null)
            return;
        model.Node.Position = Studio;
        var poses = new KVSceneAnimationData();
        poses.SetStanbyData(
            new(Poses[(row.queueIndex + row.index) % Poses.Length], "", WrapMode.Loop)
        );
        DeliveryAnimations.Begin(model);
        model.Animation.SetAnimationData(poses);
        model.Animation.SwitchAnimation();
        mission.Show(model);
        m_Film.Figure = model.Node;
    }

    protected override void OnDestroyed()
    {
        model.Live()?.Node.Destroy();
        base.OnDestroyed();
    }
}
