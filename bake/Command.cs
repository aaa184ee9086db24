namespace Bake;

/// <summary>Something else that the bake can do by name, such as drawing a contact sheet.</summary>
public abstract class Command
{
    public abstract string Name { get; }

    /// <summary>The words without which it cannot begin: "FILE NAME".</summary>
    public virtual string Needs => "";

    public abstract int Run(Content content, string[] args);

    /// <summary>The answer to names that nothing has: an empty sheet would look like a fault of the pieces.</summary>
    protected static int Nothing(IEnumerable<string> names)
    {
        Console.Error.WriteLine($"nothing is called '{string.Join("' or '", names)}'");
        return 1;
    }

    internal static Command? Find(string name) =>
        Program.Found<Command>().FirstOrDefault(c => c.Name == name);
}
