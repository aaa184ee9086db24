using System.Reflection;
using System.Reflection.Emit;
using System.Text;
using System.Text.RegularExpressions;

namespace Bake;

/// <summary>A method as it was compiled, or a type whose members are found by their names: what it says, and what else may run because of it.</summary>
sealed partial class CodePart
{
    const BindingFlags Own =
        BindingFlags.Instance
        | BindingFlags.Static
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;

    /// <summary>A first byte that makes a step's code two bytes long.</summary>
    const byte Long = 0xFE;

    static readonly Dictionary<int, OpCode> steps = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(step => (int)(ushort)step.Value);

    readonly StringBuilder text = new();

    public CodePart(MemberInfo member)
    {
        if (member is MethodBase method)
            AddMethod(method);
        else
            AddMembers((Type)member);
        Text = Accidents().Replace(text.ToString(), "");
    }

    public string Text { get; }
    public HashSet<MemberInfo> Uses { get; } = [];

    /// <summary>
    /// The compiler names some types after the checkout's folder, and numbers others throughout a project. What it makes of lambdas, local
    /// functions and iterators is numbered by the place of their method among all of its class, also of those that are never called.
    /// </summary>
    [GeneratedRegex(
        @"(?<=<RegexGenerator_g>)F[0-9A-F]{64}(__\w+_\d+)?|(?<=<>f__AnonymousType)\d+"
            + @"|(?<=c__DisplayClass|>b__|<>9__|\|)\d+_(?=\d)|(?<=>d__|<>c__)\d+|(?<=<)\d+(?=>__)"
    )]
    private static partial Regex Accidents();

    /// <summary>
    /// A table's row, or an enum with its names. Reading and writing it calls its constructors and properties; other methods are the game's.
    /// </summary>
    void AddMembers(Type type)
    {
        text.Append(type).AppendJoin(' ', type.CustomAttributes);
        if (type.BaseType is { } parent)
            UseMembers(parent);
        foreach (var member in type.GetMembers(Own).OrderBy(member => member.MetadataToken))
        {
            text.AppendJoin(' ', member.CustomAttributes).Append(member);
            if (member is MethodBase { IsSpecialName: true })
                Uses.Add(member);
            else if (member is FieldInfo field)
            {
                UseMembers(field.FieldType);
                if (field.IsLiteral)
                    text.Append(field.GetRawConstantValue());
            }
        }
    }

    /// <summary>Compiled code calls others by numbers, which change with every build. Their names take that place.</summary>
    void AddMethod(MethodBase method)
    {
        text.Append(method.DeclaringType).Append(method);
        if (method is ConstructorInfo { IsStatic: false })
            UseByOthers(method.DeclaringType!);
        if (method.GetMethodBody() is not { } body)
            return;
        text.AppendJoin(' ', body.ExceptionHandlingClauses);
        byte[] code = body.GetILAsByteArray()!;
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (int at = 0; at < code.Length; )
        {
            var step = steps[code[at] == Long ? Long << 8 | code[at + 1] : code[at]];
            at += step.Size;
            int size = Size(step.OperandType);
            int number = size == 4 ? BitConverter.ToInt32(code, at) : 0;
            switch (step.OperandType)
            {
                case OperandType.InlineString:
                    text.Append(method.Module.ResolveString(number));
                    code.AsSpan(at, size).Clear();
                    break;
                case OperandType.InlineField
                or OperandType.InlineMethod
                or OperandType.InlineTok
                or OperandType.InlineType:
                    Use(method.Module.ResolveMember(number, ofType, ofMethod)!, step);
                    code.AsSpan(at, size).Clear();
                    break;
                case OperandType.InlineSig:
                    code.AsSpan(at, size).Clear();
                    break;
                case OperandType.InlineSwitch:
                    size += 4 * number;
                    break;
            }
            at += size;
        }
        text.Append(Convert.ToHexString(code));
    }

    /// <summary>In bytes, of what follows a step's code.</summary>
    static int Size(OperandType operand) =>
        operand switch
        {
            OperandType.InlineNone => 0,
            OperandType.ShortInlineBrTarget
            or OperandType.ShortInlineI
            or OperandType.ShortInlineVar => 1,
            OperandType.InlineVar => 2,
            OperandType.InlineI8 or OperandType.InlineR => 8,
            _ => 4,
        };

    void Use(MemberInfo member, OpCode step)
    {
        text.Append(member.DeclaringType).Append(member);
        var type = member as Type ?? member.DeclaringType!;
        if (member is MethodBase)
            Uses.Add(member);
        if (member is MethodInfo { IsGenericMethod: true } method)
            foreach (var argument in method.GetGenericArguments())
            {
                Use(argument, step);
                if (method.DeclaringType == typeof(Activator)) // "new T()"
                    Uses.UnionWith(argument.GetConstructors());
            }
        bool isLookedAt = member is Type && step == OpCodes.Ldtoken;
        if (isLookedAt || type.IsEnum)
            UseMembers(type);
        if (isLookedAt && type.IsAbstract) // its heirs may be found by themselves
            foreach (var heir in type.Assembly.GetTypes().Where(type.IsAssignableFrom))
                Uses.UnionWith(heir.GetConstructors());
        if (type.TypeInitializer is { } first)
            Uses.Add(first);
        if (type.IsValueType) // it needs no constructor, and files may hold its bytes as they lie in memory
        {
            UseByOthers(type);
            text.AppendJoin(' ', type.GetFields(Own).OrderBy(field => field.MetadataToken));
        }
    }

    void UseMembers(Type type)
    {
        if (type.HasElementType)
            UseMembers(type.GetElementType()!);
        else if (Uses.Add(type))
            Array.ForEach(type.GetGenericArguments(), UseMembers);
    }

    /// <summary>Whoever gets an object may call these by the names that its parents and interfaces have for them.</summary>
    void UseByOthers(Type type) =>
        Uses.UnionWith(type.GetMethods(Own).Where(method => method.IsVirtual));
}
