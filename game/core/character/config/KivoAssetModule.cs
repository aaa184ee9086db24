/*
 * Binds what the character code shares: the asset signals, the dress state model, and the two
 * controls, which are components on Node. KivoAssetControl has those signals injected and listens
 * to both requests.
 */
namespace Hemline;

/// <summary>Brings the characters: their configuration, their registry, and the record of what they wear.</summary>
public sealed class KivoAssetModule : KivoModuleBase
{
    public KivoAssetControl AssetControl { get; private set; } = null!;
    public KivoRoleControl RoleControl { get; private set; } = null!;

    protected override void InitSignals()
    {
        Bind<KivoAssetLoadConfigHolderSignal>();
        Bind<KivoAssetLoadConfigHolderFinishSignal>();
        Bind<KivoAssetRequestDressItemHolderSignal>();
        Bind<KivoAssetRequestDressItemHolderFinishSignal>();
    }

    protected override void InitDatas() => Bind<KivoDressStateModel>();

    protected override void InitObjects()
    {
        BindValue(AssetControl = KivoLoad.GetOrAddComponent<KivoAssetControl>(Node));
        BindValue(RoleControl = KivoLoad.GetOrAddComponent<KivoRoleControl>(Node));
        // MainCharacter takes RoleControl in its constructor, so the assignment above must come
        // first.
        BindValue<IMainCharacter>(new MainCharacter(RoleControl));
    }
}
