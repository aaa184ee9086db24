namespace Hemline.Spare;

/// <summary>Things that were once asked of the plug-in manager. Others own them by now, or nobody needs them.</summary>
public static class KivoPluginManagerExtensions
{
    extension(KivoPluginManager manager)
    {
        [Obsolete($"ask {nameof(KivoLanguageSetting)}")]
        public static KivoLanguage Language => KivoLanguageSetting.Language;

        public static KivoUIButtonClickSignal? uiButtonClickSignal =>
            KivoRoot.GetInstance<KivoUIButtonClickSignal>();

        /// <summary>No reminder outlives the game on a desktop, so there is none to take back.</summary>
        public void ClearLocalNotifications() { }
    }
}
