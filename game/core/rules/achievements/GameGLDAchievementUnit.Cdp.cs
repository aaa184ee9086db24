/*
 * Sends the beans that have progress and copies received ones by ConfigID into the existing beans,
 * so the byKind index still points at them.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDAchievementUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data) =>
        data.achievements.AddRange(Achs.Where(static bean => bean.progress > 0));

    public void dataFromCdp(GLDtoCDPData data)
    {
        foreach (var received in data.achievements)
            Achs.Find(bean => bean.ConfigID == received.ConfigID)?.CopyFrom(received);
    }
}
