namespace Engine;

/// <summary>A field or property that the container fills, private ones too.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class InjectAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}

/// <summary>Runs once, after the container has made an object and filled its members.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PostConstructAttribute : Attribute;

/// <summary>Something was asked for that nobody bound, or that cannot be made.</summary>
public class InjectionFault(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>A binding that contradicts another one, or names what does not exist.</summary>
public class BindingFault(string message) : Exception(message);
