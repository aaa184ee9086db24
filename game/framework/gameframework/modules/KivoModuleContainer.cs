namespace Hemline;

/// <summary>Holds modules by type and id. Each can be injected as soon as it is taken in.</summary>
public class KivoModuleContainer : GameView
{
    readonly Dictionary<(Type, string), KivoModuleBase> modules = [];

    /// <summary>Numbers and texts that read the same are the same id; an empty one is none.</summary>
    static string Key(object? id) => id?.ToString() ?? "";

    /// <summary>Takes in a module that exists. Null when its place is taken.</summary>
    public TModule? AddModule<TModule>(KivoModuleBase module, object? moduleId = null)
        where TModule : KivoModuleBase
    {
        if (moduleId is "")
            moduleId = null;
        if (!modules.TryAdd((typeof(TModule), Key(moduleId)), module))
        {
            Log.Error(
                $"{GetType().Name}->AddModule: can NOT add module [{moduleId}<{module.GetType().Name}>], because the one with same id already exists!"
            );
            return null;
        }
        if (module.Node.Parent != Node)
            module.Node.MoveTo(Node);
        Context!.Binder.Bind<TModule>(moduleId).ToValue(module);
        module.Init(this, moduleId);
        return (TModule)module;
    }

    /// <summary>Makes a module, from a view where there is one.</summary>
    public TModule? AddModule<TModule>(string? assetPath = null, object? moduleId = null)
        where TModule : KivoModuleBase => AddModule<TModule>(typeof(TModule), assetPath, moduleId);

    /// <param name="moduleType">What is made; it is found as a <typeparamref name="TModule"/>.</param>
    public TModule? AddModule<TModule>(
        Type? moduleType,
        string? assetPath = null,
        object? moduleId = null
    )
        where TModule : KivoModuleBase
    {
        moduleType ??= typeof(TModule);
        if (!typeof(TModule).IsAssignableFrom(moduleType))
        {
            Log.Error(
                $"{GetType().Name}->AddModule: can NOT add module [{moduleId}<{moduleType.Name}>], because the type is NOT module!"
            );
            return null;
        }
        var node = string.IsNullOrEmpty(assetPath)
            ? null
            : Host.Current.Views.Create(assetPath, Node);
        node ??= new(World, Node);
        var made =
            node.Components.FirstOrDefault(moduleType.IsInstanceOfType)
            ?? node.Add((Component)Activator.CreateInstance(moduleType)!);
        var module = AddModule<TModule>((KivoModuleBase)made, moduleId);
        if (module is null)
            node.Destroy();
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

    public void RemoveModule<TModule>(object? moduleId = null)
        where TModule : KivoModuleBase
    {
        if (moduleId is "")
            moduleId = null;
        if (!modules.Remove((typeof(TModule), Key(moduleId)), out var module))
        {
            Log.Warning(
                $"{GetType().Name}->RemoveModule: NOT need remove module [{moduleId}<{typeof(TModule).Name}>], because id don't exist!"
            );
            return;
        }
        module.Clean();
        Context!.Binder.Unbind<TModule>(moduleId);
        module.Node.Destroy();
    }
}
