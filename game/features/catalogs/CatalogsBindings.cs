namespace Hemline;

sealed class CatalogsBindings : GameBindings
{
    public override void Bind(GameContext context)
    {
        context.Binder.Bind<CatalogBottleUnlcokItemSignal>().Single();
        context.Binder.Bind<CatalogBottleScrollSignal>().Single();
    }
}
