/*
 * Connects a request for a language with the change itself. InitSignals binds both signals and
 * ties the request to KivoLanguageCommand, which switches the language and then announces it.
 */
namespace Hemline;

/// <summary>Asks for another language.</summary>
public sealed class KivoLanguageSetSingal : Signal<KivoLanguage>;

/// <summary>The language has changed: whatever was written by code is written anew.</summary>
public sealed class KivoLanguageUpdateSingal : Signal;

public sealed class KivoLocalizationModule : KivoModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<KivoLanguageSetSingal>();
        Bind<KivoLanguageUpdateSingal>();
        BindCommand<KivoLanguageSetSingal, KivoLanguageCommand>();
    }
}

public sealed class KivoLanguageCommand(
    KivoLanguage languageType,
    KivoLanguageUpdateSingal updateSignal
) : GameCommand
{
    public override void Execute()
    {
        // Asking for the language in use stores nothing and sends no update.
        if (languageType == KivoLanguageSetting.Language)
            return;
        KivoLanguageSetting.SetLanguage(languageType);
        // Sent last, so that listeners already read the new texts.
        updateSignal.Dispatch();
    }
}
