using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Linq.Expressions;
using System.Reflection;

namespace Vaskel;

/// <summary>
/// What content sets on one class of component, record or data asset. Copying, storing, loading and setting by name all
/// use this description.
/// </summary>
public sealed class AuthoredType
{
    static readonly ConcurrentDictionary<Type, AuthoredType> known = new();

    readonly FrozenDictionary<string, AuthoredMember> byName;
    readonly bool isStored;
    Action<object, object>? copyValues;

    AuthoredType(Type type)
    {
        Type = type;
        isStored = typeof(IStored).IsAssignableFrom(type);
        Members = [.. Describe(type)];
        // A class may hide a member of its base; data then means the derived one.
        byName = Members.GroupBy(m => m.Name).ToFrozenDictionary(g => g.Key, g => g.Last());
    }

    public Type Type { get; }

    /// <summary>In order of declaration, those of the base class first.</summary>
    public IReadOnlyList<AuthoredMember> Members { get; }

    public static AuthoredType Of(Type type) => known.GetOrAdd(type, static t => new AuthoredType(t));

    public AuthoredMember? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>Copies all authored values. References into a hierarchy being copied point into the copy.</summary>
    internal void CopyValues(object source, object copy)
    {
        if (isStored)
            ((IStored)source).OnBeforeSerialize();
        (copyValues ??= CompileCopy())(source, copy);
        if (isStored)
            ((IStored)copy).OnAfterDeserialize();
    }

    /// <summary>Whether a value of the type can be stored: a plain value, a reference, a record, or a list of these.</summary>
    public static bool CanStore(Type type) =>
        type.IsPrimitive
        || type.IsEnum
        || type == typeof(string)
        || typeof(EngineObject).IsAssignableFrom(type)
        || (
            (ElementType(type) ?? Nullable.GetUnderlyingType(type)) is { } inner
                ? CanStore(inner)
                : IsRecord(type) || IsFamily(type)
        );

    /// <summary>The element type of an array or list; null for anything else.</summary>
    public static Type? ElementType(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>Whether the type is a record, stored member by member inside its owner.</summary>
    public static bool IsRecord(Type type) =>
        !type.IsPrimitive
        && !type.IsEnum
        && !type.IsAbstract
        && !type.IsGenericTypeDefinition
        && !type.IsPointer
        && !type.IsByRefLike
        && !typeof(Delegate).IsAssignableFrom(type)
        && !typeof(EngineObject).IsAssignableFrom(type)
        && !typeof(System.Collections.IEnumerable).IsAssignableFrom(type)
        && (type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true || IsVector(type))
        && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) != null);

    /// <summary>Whether the type is an abstract base of records, which are stored with their class names.</summary>
    public static bool IsFamily(Type type) =>
        type.IsAbstract && type.IsDefined(typeof(AuthoredAttribute), inherit: false);

    static bool IsVector(Type type) => type.IsValueType && type.Namespace == "System.Numerics";

    static IEnumerable<AuthoredMember> Describe(Type type)
    {
        if (type.BaseType is { } parent && parent != typeof(object) && parent != typeof(ValueType))
        {
            foreach (var member in Describe(parent))
                yield return member;
        }
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var isValue = IsVector(type) || IsUnmarkedValue(type);
        foreach (var member in type.GetMembers(own).OrderBy(m => m.MetadataToken))
        {
            var mark = member.GetCustomAttribute<AuthoredAttribute>();
            var authored = member switch
            {
                FieldInfo field => isValue
                    || mark != null
                    || (
                        field is { IsPublic: true, IsInitOnly: false } && !field.IsDefined(typeof(NotAuthoredAttribute))
                    ),
                PropertyInfo => mark != null,
                _ => false,
            };
            var valueType = (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType;
            if (authored && CanStore(valueType!))
                yield return new AuthoredMember(member, mark?.Name ?? (isValue ? PlainName(member) : member.Name));
        }
    }

    /// <summary>Whether the type is a plain value like <see cref="Colour"/>, whose members are all stored.</summary>
    static bool IsUnmarkedValue(Type type) =>
        type.IsValueType
        && type.GetFields(BindingFlags.Instance | BindingFlags.Public).Length == 0
        && !Array.Exists(type.GetProperties(), property => property.IsDefined(typeof(AuthoredAttribute)));

    // "X" and the field behind the property "X" are both "x" in data.
    static string PlainName(MemberInfo member)
    {
        var name = member.Name.StartsWith('<') ? member.Name[1..member.Name.IndexOf('>')] : member.Name;
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    Action<object, object> CompileCopy()
    {
        var source = Expression.Parameter(typeof(object));
        var copy = Expression.Parameter(typeof(object));
        var (from, to) = (Expression.Variable(Type), Expression.Variable(Type));
        var steps = new List<Expression>
        {
            Expression.Assign(from, Expression.Convert(source, Type)),
            Expression.Assign(to, Expression.Convert(copy, Type)),
        };
        foreach (var member in Members)
        {
            var value = CompileValue(Expression.MakeMemberAccess(from, member.Member), member.Type);
            // A struct has to be changed inside its box, and its fields may be read-only for everyone else.
            steps.Add(
                Type.IsValueType
                    ? Expression.Call(Expression.Constant(member), nameof(member.Set), [member.Type], copy, value)
                    : Expression.Assign(Expression.MakeMemberAccess(to, member.Member), value)
            );
        }
        steps.Add(Expression.Empty());
        return Expression.Lambda<Action<object, object>>(Expression.Block([from, to], steps), source, copy).Compile();
    }

    static Expression CompileValue(Expression value, Type type)
    {
        if (AuthoredCopy.IsPlain(type) || typeof(Asset).IsAssignableFrom(type))
            return value;
        if (!typeof(Component).IsAssignableFrom(type))
            return Expression.Call(typeof(AuthoredCopy), nameof(AuthoredCopy.Of), [type], value);
        // Most references are to components, and a call without type arguments is cheaper.
        value = Expression.Call(typeof(AuthoredCopy), nameof(AuthoredCopy.Counterpart), [], value);
        return Expression.Convert(value, type);
    }
}
