namespace Hemline;

/// <summary>Binds one state for the run: under its own class for the mode's views, and under the base for those that both modes share.</summary>
public abstract class StyleRunSceneModule<TData> : KivoSceneModuleBase
    where TData : StyleRunData, new()
{
    protected override void InitDatas()
    {
        base.InitDatas();
        var run = new TData();
        BindValue(run);
        BindValue<StyleRunData>(run);
    }
}
