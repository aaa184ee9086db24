/*
 * Delivers a clip's event to a node: its components are searched in order, and the first with a
 * method of the event's name has it invoked through reflection.
 */
using System.Globalization;
using Engine.Stored;

namespace Engine;

/// <summary>Events of clips call a method of a component by its name.</summary>
static class ClipCalls
{
    public static void Make(Node node, ClipEvent call)
    {
        // One step can raise several events, and an earlier one may have removed the node.
        if (node.IsGone)
            return;
        foreach (var part in node.Components)
            if (Member.Method(part.GetType(), call.Method) is { } method)
            {
                var wanted = method.GetParameters();
                // The argument is stored as text; invariant culture turns "0.5" into .5f whatever
                // the machine's language.
                object[]? arguments =
                    wanted.Length == 0
                        ? null
                        : new[]
                        {
                            Convert.ChangeType(
                                call.Argument,
                                wanted[0].ParameterType,
                                CultureInfo.InvariantCulture
                            ),
                        };
                node.World.Guard(part, p => method.Invoke(p, arguments));
                return;
            }
        Log.Warning($"nothing on {node.Name} has a method '{call.Method}'", "motion");
    }
}
