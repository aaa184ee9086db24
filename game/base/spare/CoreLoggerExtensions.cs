/*
 * Makes the given provider CoreLogger's own, in place of whichever was set.
 */
namespace Hemline.Spare;

public static class CoreLoggerExtensions
{
    extension(CoreLogger)
    {
        public static void SetProvider(CoreLogger.ILoggerProvider provider) =>
            CoreLogger.Provider = provider;
    }
}
