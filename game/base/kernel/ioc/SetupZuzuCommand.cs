namespace Hemline;

/// <summary>Second step of the start: the publisher's services.</summary>
public sealed class SetupZuzuCommand : GameCommand
{
    [Inject]
    IZuzuCoreInitializer zuzuCoreInitializer = null!;

    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        Retain();
        zuzuCoreInitializer.Init().Then(Release).Fail(Fail);
    }
}
