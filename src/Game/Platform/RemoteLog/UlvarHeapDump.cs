using System.Reflection;

/// <summary>Looks into objects, for those who hunt for what fills the memory.</summary>
public static class UlvarHeapDump
{
    public static class TypeEx
    {
        /// <summary>
        /// The fields of an object of this type, those of its base types first. Inherited fields that aren't private come up
        /// again with the type itself.
        /// </summary>
        public static IEnumerable<FieldInfo> EnumerateAllFields(Type type) =>
            (type.BaseType == null ? [] : EnumerateAllFields(type.BaseType)).Concat(
                type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            );

        /// <summary>With the types around it, and its arguments in brackets.</summary>
        public static string GetFormattedName(Type type)
        {
            var arguments = type.IsConstructedGenericType
                ? $"({string.Join(", ", type.GenericTypeArguments.Select(GetFormattedName))})"
                : "";
            return (type.DeclaringType is { } outer ? GetFormattedName(outer) + "." : "") + type.Name + arguments;
        }
    }
}
