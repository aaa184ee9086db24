/*
 * Answers IGameDB calls from a dictionary: the runtime proxy sends each one to Invoke, which picks
 * a branch by method name. Open hands over the rows that loads and updates share.
 */
using System.Reflection;
using Hemline;

namespace Bake;

/// <summary>Keeps the records of a career in memory. What else a database does it answers with nothing.</summary>
class MemoryDatabase : DispatchProxy
{
    Dictionary<string, string> rows = [];

    /// <summary>
    /// Keeps the caller's dictionary itself, so updates show up there.
    /// </summary>
    public static IGameDB Open(Dictionary<string, string> rows)
    {
        var database = Create<IGameDB, MemoryDatabase>();
        ((MemoryDatabase)(object)database).rows = rows;
        return database;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        switch (method!.Name)
        {
            case nameof(IGameDB.LoadState):
                var type = method.GetGenericArguments()[0];
                // A blank instance is made only to ask under which name its type is stored.
                string name = ((IStateData)Activator.CreateInstance(type)!).GetStateName();
                return rows.TryGetValue(name, out string? text) ? Json.Read(text, type) : null;
            case nameof(IGameDB.UpdateState):
                rows[(string)arguments![0]!] = (string)arguments[1]!;
                return true;
            case nameof(IGameDB.UpdateStates):
                foreach (var (id, data) in (IReadOnlyList<(string, string)>)arguments![0]!)
                    rows[id] = data;
                return true;
            case nameof(IGameDB.Together):
                ((Action)arguments![0]!)();
                return null;
            default:
                // Null cannot be unboxed to a value type, so a bool method answers false; void
                // counts as one too but cannot be instantiated.
                return method.ReturnType.IsValueType && method.ReturnType != typeof(void)
                    ? Activator.CreateInstance(method.ReturnType)
                    : null;
        }
    }
}
