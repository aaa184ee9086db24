namespace Hemline;

/// <summary>Things that were once asked of the plug-in manager. Others own them by now.</summary>
public static class KivoPluginManagerExtensions
{
    extension(KivoPluginManager)
    {
        [Obsolete($"ask {nameof(KivoLanguageSetting)}")]
        public static KivoLanguage Language => KivoLanguageSetting.Language;

        public static KivoUIButtonClickSignal? uiButtonClickSignal =>
            KivoRoot.GetInstance<KivoUIButtonClickSignal>();
    }
}
