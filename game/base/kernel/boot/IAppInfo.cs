/*
 * Offers the application's identifiers and version either from Device, where both identifiers are
 * the same package id, or as fixed texts that need no device.
 */
namespace Hemline;

public interface IAppInfo
{
    string ApplicationId { get; }
    string BundleIdentifier { get; }
    string BundleVersion { get; }
}

public sealed class AppInfoService : IAppInfo
{
    public string ApplicationId => Device.PackageId;
    public string BundleIdentifier => Device.PackageId;
    public string BundleVersion => Device.Version;
}

public sealed class NullAppInfoService : IAppInfo
{
    public string ApplicationId => "NullAppInfoService";
    public string BundleIdentifier => "NullBundleIdentifier";
    public string BundleVersion => "0";
}
