using System.Reflection;
using System.Reflection.Emit;

namespace Vaskel;

/// <summary>One field or property that content sets.</summary>
public sealed class AuthoredMember
{
    readonly FieldInfo? asField;
    readonly PropertyInfo? asProperty;
    Delegate? reference,
        getter,
        setter;

    internal AuthoredMember(MemberInfo member, string name)
    {
        Name = name;
        asField = member as FieldInfo;
        asProperty = member as PropertyInfo;
        Type = asField?.FieldType ?? asProperty!.PropertyType;
    }

    delegate ref T FieldReference<T>(object owner);

    /// <summary>
    /// Finds a member by name alone: one that content sets, or else any public property or any field. Data writes the
    /// engine's properties with a lower-case first letter, as in "eulerAngles".
    /// </summary>
    public static AuthoredMember? Named(Type type, string name)
    {
        if (AuthoredType.Of(type).Find(name) is { } authored)
            return authored;
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var member = type.GetProperty(name) ?? EngineProperty(type, name) ?? (MemberInfo?)type.GetField(name, any);
        return member == null ? null : new AuthoredMember(member, name);
    }

    /// <summary>The name that data uses.</summary>
    public string Name { get; }

    public Type Type { get; }

    public MemberInfo Member => (MemberInfo?)asField ?? asProperty!;

    internal bool IsField => asField != null;

    /// <summary>Whether the member is declared as nullable.</summary>
    public bool AllowsNull =>
        (
            asField != null
                ? new NullabilityInfoContext().Create(asField)
                : new NullabilityInfoContext().Create(asProperty!)
        ).WriteState != NullabilityState.NotNull;

    public object? Get(object owner) => asField != null ? asField.GetValue(owner) : asProperty!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (asField != null)
            asField.SetValue(owner, value);
        else
            asProperty!.SetValue(owner, value);
    }

    /// <summary>Reads the value without boxing, fast enough for every frame. T must be <see cref="Type"/>.</summary>
    public T Get<T>(object owner) =>
        asField != null
            ? Reference<T>(owner)
            : ((Func<object, T>)(getter ??= CallTo<Func<object, T>>(asProperty!.GetMethod!)))(owner);

    /// <summary>Writes the value without boxing. A struct owner is changed inside its box.</summary>
    public void Set<T>(object owner, T value)
    {
        if (asField != null)
            Reference<T>(owner) = value;
        else
            ((Action<object, T>)(setter ??= CallTo<Action<object, T>>(asProperty!.SetMethod!)))(owner, value);
    }

    /// <summary>A reference to the field in its owner.</summary>
    internal ref T Reference<T>(object owner) =>
        ref ((FieldReference<T>)(reference ??= PlaceOf<FieldReference<T>>(asField!)))(owner);

    static PropertyInfo? EngineProperty(Type type, string name) =>
        name.Length > 0
        && type.GetProperty(char.ToUpperInvariant(name[0]) + name[1..]) is { } property
        && property.Module == typeof(AuthoredMember).Module
            ? property
            : null;

    static Delegate PlaceOf<TDelegate>(FieldInfo field)
        where TDelegate : Delegate
    {
        var method = Accessor(field, field.FieldType.MakeByRefType(), [typeof(object)], out var code);
        code.Emit(OpCodes.Ldflda, field);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<TDelegate>();
    }

    static Delegate CallTo<TDelegate>(MethodInfo accessor)
        where TDelegate : Delegate
    {
        Type[] arguments = [typeof(object), .. accessor.GetParameters().Select(p => p.ParameterType)];
        var method = Accessor(accessor, accessor.ReturnType, arguments, out var code);
        if (arguments.Length > 1)
            code.Emit(OpCodes.Ldarg_1);
        code.Emit(accessor.IsVirtual ? OpCodes.Callvirt : OpCodes.Call, accessor);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<TDelegate>();
    }

    // Expression trees would work too, but take several times as long to compile, and there are thousands of members.
    static DynamicMethod Accessor(MemberInfo member, Type result, Type[] arguments, out ILGenerator code)
    {
        var owner = member.DeclaringType!;
        var method = new DynamicMethod(member.Name, result, arguments, owner.Module, skipVisibility: true);
        code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(owner.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, owner);
        return method;
    }
}
