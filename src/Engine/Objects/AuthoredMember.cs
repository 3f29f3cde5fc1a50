/*
 * Lets callers read and write a field or a property in the same way: the constructor stores the
 * member under its own kind and leaves the other null, and each access branches on asField.
 */
using System.Reflection;

namespace Vaskel;

/// <summary>One field or property that content sets.</summary>
public sealed class AuthoredMember
{
    readonly FieldInfo? asField;
    readonly PropertyInfo? asProperty;

    internal AuthoredMember(MemberInfo member, string name)
    {
        Name = name;
        asField = member as FieldInfo;
        asProperty = member as PropertyInfo;
        Type = asField?.FieldType ?? asProperty!.PropertyType;
    }

    /// <summary>As data spells it.</summary>
    public string Name { get; }

    public Type Type { get; }

    public MemberInfo Member => (MemberInfo?)asField ?? asProperty!;

    public object? Get(object owner) => asField != null ? asField.GetValue(owner) : asProperty!.GetValue(owner);

    /// <summary>
    /// A struct owner must come boxed, since the change lands in that box.
    /// </summary>
    public void Set(object owner, object? value)
    {
        if (asField != null)
            asField.SetValue(owner, value);
        else
            asProperty!.SetValue(owner, value);
    }
}
