namespace Hemline;

/// <summary>A module for scenes with a make-up table.</summary>
public sealed class MakeupModule : KivoModuleBase
{
    protected override void InitDatas() => Bind<MakeupData>();
}
