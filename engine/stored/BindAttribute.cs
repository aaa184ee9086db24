namespace Engine;

/// <summary>Only a view fills this member. The check of all views reports where one does not.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BindAttribute : Attribute;

/// <summary>The text in this member is the name of something: a "text", a "sound". Checked where somebody knows those names, see <see cref="Stored.Views.Names"/>.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string what) : Attribute
{
    public string What => what;
}
