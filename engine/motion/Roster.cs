/*
 * Keeps places steady during a walk: Remove only leaves a gap, and Each closes the gaps once its
 * calls are done.
 */
namespace Engine;

/// <summary>A list whose members may join and leave while it is walked through.</summary>
sealed class Roster<T>
    where T : class
{
    readonly List<T?> members = [];

    public void Add(T member) => members.Add(member);

    public void Remove(T member)
    {
        int place = members.IndexOf(member);
        if (place >= 0)
            members[place] = null;
    }

    public void Each<TWith>(TWith with, Action<T, TWith> call)
    {
        // Count is read anew each time, so a member that joins during the walk is still called in
        // it.
        for (int i = 0; i < members.Count; i++)
            if (members[i] is { } member)
                call(member, with);
        int kept = 0;
        for (int i = 0; i < members.Count; i++)
            if (members[i] is { } member)
                members[kept++] = member;
        members.RemoveRange(kept, members.Count - kept);
    }
}
