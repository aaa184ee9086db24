using System.Numerics;

namespace Hemline;

public enum DialogRoleType
{
    Non,
    Employee,
    Client,
}

/// <summary>The camera's shots for talks in the shop, each a place and its angles. All shots of a speaker come once before any repeats.</summary>
public static class GameDialogPosData
{
    // Where the fitting show begins and ends.
    public static readonly Vector3 ClientShoeCameraPos = new(-1.558f, 0.393f, 1);
    public static readonly Vector3 ClientShoeCameraAngle = new(7.3f, 163, 0);
    public static readonly Vector3 ClientEndCameraPos = new(1.61f, 1.456f, 1.067f);
    public static readonly Vector3 ClientEndCameraAngle = new(6.926f, -118.88f, 0);

    // The first shot of each opens or ends a visit, and is never drawn.
    static readonly (Vector3 Place, Vector3 Angles)[] clientShots =
    [
        (GameGlobalData.CameraClientPos, GameGlobalData.CameraClientAngle),
        (new(0.726f, 1.535f, 0.628f), new(7.6f, -118.2f, 0)),
        (new(0.438f, 1.535f, 0.309f), new(7.6f, -104, 0)),
        (new(0.054f, 1.544f, 0.186f), new(7.6f, -102.3f, 0)),
        (new(0.466f, 1.1f, 2.48f), new(1, -157.5f, 0)),
    ];
    static readonly (Vector3 Place, Vector3 Angles)[] employeeShots =
    [
        (GameGlobalData.CameraEmployeePos, GameGlobalData.CameraEmployeeAngle),
        (new(-1.78f, 1.572f, 0.414f), new(6.56f, 112.4f, 0)),
        (new(-1.713f, 1.452f, 0.7f), new(2.2f, 123.7f, 0)),
        (new(-0.95f, 1.547f, 0.105f), new(4.6f, 98.73f, 0)),
        (new(-0.62f, 1.476f, 2.4f), new(7.71f, 180, 0)),
        (new(-1.36f, 1.533f, 0.676f), new(7.71f, 120.6f, 0)),
        (new(-1.521f, 1.93f, 1.54f), new(17.8f, 152.3f, 0)),
    ];
    static readonly List<int> clientIndexList = [],
        employeeIndexList = [];

    /// <summary>Place and angles of that shot; of a drawn one when there is no such.</summary>
    public static Vector3[] CameraClientPosRandom(int index = -1)
    {
        if (index < 0 || index >= clientShots.Length)
            index = GetRandomInt(DialogRoleType.Client);
        return [clientShots[index].Place, clientShots[index].Angles];
    }

    public static Vector3[] CameraEmployeePosRandom()
    {
        var (place, angles) = employeeShots[GetRandomInt(DialogRoleType.Employee)];
        return [place, angles];
    }

    public static int GetRandomInt(DialogRoleType role)
    {
        var pool = role == DialogRoleType.Employee ? employeeIndexList : clientIndexList;
        if (pool.Count == 0)
            pool.AddRange(InitOriginList(role)!);
        int at = Chance.Range(0, pool.Count),
            drawn = pool[at];
        pool.RemoveAt(at);
        return drawn;
    }

    public static List<int>? InitOriginList(DialogRoleType role) =>
        role switch
        {
            DialogRoleType.Employee => [.. Enumerable.Range(1, employeeShots.Length - 1)],
            DialogRoleType.Client => [.. Enumerable.Range(1, clientShots.Length - 1)],
            _ => null,
        };
}
