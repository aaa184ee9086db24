namespace Hemline;

/// <summary>For scenes with a make-up table.</summary>
public sealed class MakeupModule : KivoModuleBase
{
    protected override void InitDatas() => Bind<MakeupData>();
}
