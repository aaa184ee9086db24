namespace Hemline;

/// <summary>Holds modules by type and id. Each can be injected as soon as it is taken in.</summary>
public class KivoModuleContainer : GameView
{
    readonly Dictionary<(Type, string), KivoModuleBase> modules = [];

    /// <summary>Numbers and texts that read the same are the same id; an empty one is none.</summary>
    static string Key(object? id) => id?.ToString() ?? "";

    /// <summary>Takes in a module that exists. Null when its place is taken.</summary>
    public TModule? AddModule<TModule>(KivoModuleBase module, object? moduleId = null)
        where TModule : KivoModuleBase => (TModule?)Add(typeof(TModule), module, moduleId);

    /// <summary>Makes a module, from a view where there is one.</summary>
    public TModule? AddModule<TModule>(string? assetPath = null, object? moduleId = null)
        where TModule : KivoModuleBase => AddModule<TModule>(typeof(TModule), assetPath, moduleId);

    /// <param name="moduleType">What is made; it is found as a <typeparamref name="TModule"/>.</param>
    public TModule? AddModule<TModule>(
        Type? moduleType,
        string? assetPath = null,
        object? moduleId = null
    )
        where TModule : KivoModuleBase =>
        (TModule?)Make(typeof(TModule), moduleType ?? typeof(TModule), assetPath, moduleId);

    /// <summary>Adds a module whose class the caller knows by name only.</summary>
    public KivoModuleBase? AddModule(Type moduleType) => Make(moduleType, moduleType, null, null);

    KivoModuleBase? Make(Type known, Type moduleType, string? assetPath, object? moduleId)
    {
        if (!known.IsAssignableFrom(moduleType))
        {
            Log.Error(
                $"{GetType().Name}->AddModule: can NOT add module [{moduleId}<{moduleType.Name}>], because the type is NOT module!"
            );
            return null;
        }
        var node = KivoLoad.InstantiateOrCreate(assetPath, Node);
        var module = Add(
            known,
            (KivoModuleBase)KivoLoad.GetOrAddComponent(moduleType, node)!,
            moduleId
        );
        if (module is null)
            node.Destroy();
        return module;
    }

    KivoModuleBase? Add(Type known, KivoModuleBase module, object? moduleId)
    {
        if (moduleId is "")
            moduleId = null;
        if (!modules.TryAdd((known, Key(moduleId)), module))
        {
            Log.Error(
                $"{GetType().Name}->AddModule: can NOT add module [{moduleId}<{module.GetType().Name}>], because the one with same id already exists!"
            );
            return null;
        }
        if (module.Node.Parent != Node)
            KivoLoad.SetParent(module.Node, Node);
        Context!.Binder.Bind(known, moduleId).ToValue(module);
        module.Init(this, moduleId);
        return module;
    }

    public TModule? GetModule<TModule>(object? moduleId = null)
        where TModule : KivoModuleBase
    {
        if (modules.TryGetValue((typeof(TModule), Key(moduleId)), out var module))
            return (TModule)module;
        Log.Warning(
            $"{GetType().Name}->GetModule: can NOT get module [{moduleId}<{typeof(TModule).Name}>], because id don't exist!"
        );
        return null;
    }

    /// <summary>Removes this very module, if it is still there.</summary>
    internal void Remove(KivoModuleBase module)
    {
        if (modules.FirstOrDefault(pair => pair.Value == module).Key is ({ } known, _))
            RemoveModule(known, module.ID);
    }

    public void RemoveModule<TModule>(object? moduleId = null)
        where TModule : KivoModuleBase => RemoveModule(typeof(TModule), moduleId);

    public void RemoveModule(Type known, object? moduleId = null)
    {
        if (moduleId is "")
            moduleId = null;
        if (!modules.Remove((known, Key(moduleId)), out var module))
        {
            Log.Warning(
                $"{GetType().Name}->RemoveModule: NOT need remove module [{moduleId}<{known.Name}>], because id don't exist!"
            );
            return;
        }
        module.Clean();
        Context!.Binder.Unbind(known, moduleId);
        module.Node.Destroy();
    }
}
