namespace Hemline.Spare;

public static class KivoMainControllerExtensions
{
    extension(KivoMainController main)
    {
        /// <summary>Removes the module of the buttons' signals. This is for the very end: screens that open later hear no button.</summary>
        public void CleanGlobalModules() => main.RemoveModule<KivoUIBasicModule>();
    }
}
