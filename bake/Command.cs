namespace Bake;

/// <summary>Something else that the bake can do by name, such as drawing a contact sheet.</summary>
public abstract class Command
{
    public abstract string Name { get; }
    public abstract int Run(Content content, string[] args);

    internal static Command? Find(string name) =>
        Program.Found<Command>().FirstOrDefault(c => c.Name == name);
}
