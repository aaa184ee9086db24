namespace Hemline;

/// <summary>
/// Data say which provider serves an interface: rows of the configuration table name them. Only classes that a
/// <see cref="ProviderSlot"/> offers can be named, since a server may send such rows. An interface without a row gets the slot's silent form.
/// </summary>
public sealed class LoadBindingsCommand : GameCommand
{
    [Inject]
    HELMConfigModel helmConfigModel = null!;

    [Inject]
    Binder binder = null!;

    public override void Execute()
    {
        CoreLogger.LogDebug(Tag, nameof(Execute));
        foreach (var record in helmConfigModel.GetBindings())
            Log.Plain(
                $"BindingLoading - {(Consume(record) ? "Successfully binded" : "did not load binding")}: {record}"
            );
        foreach (var slot in ProviderSlot.All)
            if (binder.Find(slot.Interface) is null)
            {
                Log.Plain(
                    $"{Tag} - no provider for {slot.Interface.Name} loaded from helm_config json bindings, loading null provider {slot.Silent.Name}"
                );
                binder.Bind(slot.Interface).To(slot.Silent).Single().Shared();
            }
    }

    bool Consume(BindingData record)
    {
        if (
            ProviderSlot.All.FirstOrDefault(s => s.Interface.Name == record.Bind) is not { } slot
            || slot.Find(record.To) is not { } provider
        )
            return false;
        try
        {
            var binding = binder.Bind(slot.Interface).To(provider);
            if (record.Options.Contains("ToSingleton"))
                binding.Single();
            if (record.Options.Contains("CrossContext"))
                binding.Shared();
            return true;
        }
        catch (BindingFault fault)
        {
            Log.Warning(fault.ToString());
            return false;
        }
    }
}
