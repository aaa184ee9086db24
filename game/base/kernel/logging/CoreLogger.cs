/*
 * Filters log lines by severity and module and hands those that pass to a replaceable provider.
 * Each log method ends in Write, which compares the severity with the threshold of the line's
 * module. Modules live in one static list, where a module's index is its number and index 0 is the
 * default module. Registration appends to that list, and Configure resets the thresholds of the
 * whole list before it applies single ones. The built-in provider adds time, severity and module
 * to the text and picks the engine's matching log level.
 */
using System.Globalization;

namespace Hemline;

/// <summary>The framework's log: lines by module, dropped below the module's threshold, written by a provider that can be replaced.</summary>
public static class CoreLogger
{
    public const string DefaultModuleName = "Default";
    const int MaxModules = 100;

    /// <summary>
    /// An entry's position is the number callers keep, so entries may be appended but not removed
    /// or reordered. Default must stay first, because unknown names and a full table fall back to
    /// 0.
    /// </summary>
    static readonly List<Entry> modules = [new(DefaultModuleName)];

    public enum Severity
    {
        Trace = 100,
        Info = 200,
        Debug = 300,
        Notice = 400,
        Warning = 500,
        Error = 600,
        Critical = 700,
    }

    /// <summary>Where the lines go that pass.</summary>
    public interface ILoggerProvider
    {
        void Write(Severity severity, string module, string text);
    }

    /// <summary>Who speaks: a registered number, or a name that need not be registered.</summary>
    public readonly struct Module
    {
        readonly string? name;
        readonly int number;

        Module(string? name, int number)
        {
            this.name = name;
            this.number = number;
        }

        public string Name => name ?? modules[number].Name;
        /// <summary>
        /// An unregistered name gives -1 from FindIndex, which Max turns into 0: the line is judged
        /// by Default's threshold but still printed under its own name.
        /// </summary>
        internal int Number => name is null ? number : Math.Max(0, modules.FindIndex(Is(name)));

        public static implicit operator Module(string name) => new(name, 0);

        /// <summary>
        /// Takes a number from RegisterModule. It is used as a list index without a check here.
        /// </summary>
        public static implicit operator Module(int number) => new(null, number);
    }

    sealed class Entry(string name)
    {
        public readonly string Name = name;
        public int Threshold;
    }

    /// <summary>Info and Debug lines pass only while this is on.</summary>
    public static bool Enabled { get; set; }
    public static ILoggerProvider Provider { get; set; } = new EngineLoggerProvider();
    public static IEnumerable<string> Modules => modules.Select(m => m.Name);

    public static void LogTrace(Module module, string text) => Write(Severity.Trace, module, text);

    public static void LogInfo(Module module, string text) => Write(Severity.Info, module, text);

    public static void LogDebug(Module module, string text) => Write(Severity.Debug, module, text);

    public static void LogNotice(Module module, string text) =>
        Write(Severity.Notice, module, text);

    public static void LogWarning(Module module, string text) =>
        Write(Severity.Warning, module, text);

    public static void LogError(Module module, string text) => Write(Severity.Error, module, text);

    public static void LogCritical(Module module, string text) =>
        Write(Severity.Critical, module, text);

    public static void LogTrace(string text) => LogTrace(0, text);

    public static void LogInfo(string text) => LogInfo(0, text);

    public static void LogNotice(string text) => LogNotice(0, text);

    public static void LogCritical(string text) => LogCritical(0, text);

    public static void LogDebug(string text) => LogDebug(0, text);

    public static void LogWarning(string text) => LogWarning(0, text);

    public static void LogError(string text) => LogError(0, text);

    /// <summary>
    /// Folds seven severities into three: Critical becomes Error, while Notice and all below become
    /// Debug. A Notice sent this way therefore needs Enabled, unlike one sent through LogNotice.
    /// </summary>
    public static void Log(Severity severity, Module module, string text) =>
        Write(
            severity >= Severity.Error ? Severity.Error
                : severity < Severity.Warning ? Severity.Debug
                : Severity.Warning,
            module,
            text
        );

    /// <summary>
    /// Writes the message alone, without the exception's type or stack trace.
    /// </summary>
    public static void Log(Module module, Exception fault) => LogError(module, fault.Message);

    internal static void Write(Severity severity, Module module, string text)
    {
        // And binds tighter than or, so Trace passes whatever Enabled and the threshold say. The
        // others need both tests: with a threshold of 500, a Notice (400) is dropped and a Warning
        // (500) passes.
        bool passes =
            severity == Severity.Trace
            || (Enabled || severity >= Severity.Notice)
                && modules[module.Number].Threshold <= (int)severity;
        if (passes)
            Provider.Write(severity, module.Name, text);
    }

    public static int GetThreshold(Module module) => modules[module.Number].Threshold;

    /// <summary>A name that is new is registered by this.</summary>
    public static void SetThreshold(string name, int threshold)
    {
        int number = RegisterModule(name);
        // RegisterModule also returns 0 when the table is full. Without this test, a module that
        // found no room would change the threshold of Default.
        if (number > 0 || name == DefaultModuleName)
            modules[number].Threshold = threshold;
    }

    public static void SetThreshold(int module, int threshold) =>
        modules[module].Threshold = threshold;

    public static void SetThreshold(int threshold) => SetThreshold(0, threshold);

    /// <summary>The threshold counts only for a module that is new.</summary>
    public static int RegisterModule(string name, int threshold)
    {
        int before = modules.Count,
            number = RegisterModule(name);
        // The returned number doesn't tell a new module from a known one, but a grown list does. A
        // full table doesn't grow, so Default keeps its threshold here too.
        if (modules.Count > before)
            SetThreshold(number, threshold);
        return number;
    }

    /// <summary>The module's number; 0, the default module, when there are too many already.</summary>
    public static int RegisterModule(string name)
    {
        if (modules.FindIndex(Is(name)) is >= 0 and var known)
            return known;
        if (modules.Count >= MaxModules)
        {
            LogWarning("Logger", $"unable to register module {name} - too many modules already!");
            return 0;
        }
        // Logged before the entry is added, while Count still equals the number the module is
        // about to get.
        LogDebug("Logger", $"module {name} registered as {modules.Count}");
        // Copies Default's threshold as it is now; a later SetThreshold on Default doesn't reach
        // this module.
        modules.Add(new(name) { Threshold = modules[0].Threshold });
        return modules.Count - 1;
    }

    /// <summary>Thresholds as a configuration gives them: "Default" for all, then module by module.</summary>
    public static void Configure(IEnumerable<KeyValuePair<string, string>> severities)
    {
        var given = severities.ToList();
        // Without a Default entry, Find returns an empty pair whose Value is null, so the base
        // threshold becomes 0 and holds back no severity.
        int basic = given.Find(s => s.Key == DefaultModuleName).Value is { } name
            ? ParseSeverity(name)
            : 0;
        LogDebug(
            LoggerModules.GameApplication,
            "/////////////////////////// setting logger thresholds ////////////////////////"
        );
        foreach (var module in modules)
            module.Threshold = basic;
        // Must follow the reset, which would wipe these values. With Default=Warning and
        // Tasks=Debug, every module gets 500 first and then Tasks gets 300. Names not yet known
        // are registered on the way.
        foreach (var (module, severity) in given)
            SetThreshold(module, ParseSeverity(severity));
    }

    /// <summary>
    /// TryParse also accepts numbers, so the result is compared with the text it came from: "500"
    /// parses as Warning, reads back differently and yields Trace (100). "warning" fails to parse,
    /// since case counts, and yields 100 too.
    /// </summary>
    public static int ParseSeverity(string name) =>
        Enum.TryParse<Severity>(name, out var severity) && severity.ToString() == name
            ? (int)severity
            : (int)Severity.Trace;

    static Predicate<Entry> Is(string name) => m => m.Name == name;

    sealed class EngineLoggerProvider : ILoggerProvider
    {
        public void Write(Severity severity, string module, string text)
        {
            // Before there is a host the time is 0. The invariant culture keeps the decimal point
            // the same on every device.
            string time = ((float)(Host.Current?.World.Time ?? 0)).ToString(
                CultureInfo.InvariantCulture
            );
            string line = $"{time}:{severity}:{new string(' ', 18)}{module}:{text}";
            if (severity >= Severity.Error)
                Engine.Log.Error(line);
            else if (severity == Severity.Warning)
                Engine.Log.Warning(line);
            else
                Engine.Log.Plain(line);
        }
    }
}
