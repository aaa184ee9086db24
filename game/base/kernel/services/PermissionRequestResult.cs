namespace Hemline;

/// <summary>What the platform answered to a request for permissions, in its order.</summary>
public sealed class PermissionRequestResult
{
    public List<(string Name, bool Granted)> permissions = [];

    public static PermissionRequestResult Create(string[] names, bool[] granted) =>
        new() { permissions = [.. names.Zip(granted)] };

    public bool IsGranted(string name) =>
        permissions.Find(permission => permission.Name == name).Granted;
}
