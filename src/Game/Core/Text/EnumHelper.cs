/// <summary>Converts the names of enum members in data into numbers, and back.</summary>
public static class EnumHelper
{
    /// <summary>
    /// Filled by Of when a type is first asked for. Entries can stay for the whole process because
    /// an enum's members don't change at run time.
    /// </summary>
    static readonly Dictionary<Type, Members> known = [];

    /// <summary>Sorted by value.</summary>
    public static IReadOnlyList<string> EnumNames(Type enumType) => Of(enumType).Names;

    /// <summary>
    /// Runs parallel to EnumNames: the value at an index belongs to the name at that index.
    /// </summary>
    public static IReadOnlyList<int> EnumIntValues(Type enumType) => Of(enumType).Values;

    /// <exception cref="KeyNotFoundException">No member has the value.</exception>
    public static string EnumName(Type enumType, int enumVal) => Of(enumType).NameOf[enumVal];

    /// <exception cref="KeyNotFoundException">No member has exactly that name.</exception>
    public static int EnumIntValue(Type enumType, string enumName) => Of(enumType).ValueOf[enumName];

    /// <summary>
    /// The default only covers an unknown name; a type that isn't an enum still throws. Case
    /// matters, and digits such as "1" aren't parsed.
    /// </summary>
    public static int EnumIntValue(Type enumType, string enumName, int defaultVal) =>
        Of(enumType).ValueOf.GetValueOrDefault(enumName, defaultVal);

    public static bool Contains(Type enumType, string enumName) => Of(enumType).ValueOf.ContainsKey(enumName);

    public static bool Contains<T>(string enumName)
        where T : struct, Enum => Contains(typeof(T), enumName);

    public static void ValidateType(Type enumType)
    {
        if (!enumType.IsEnum)
            throw new ArgumentException("Type is not an enum type");
    }

    static Members Of(Type enumType)
    {
        if (!known.TryGetValue(enumType, out var members))
        {
            // Checked before anything is stored, so a rejected type never enters the cache and
            // throws again on each call.
            ValidateType(enumType);
            known[enumType] = members = new Members(enumType);
        }
        return members;
    }

    sealed class Members
    {
        public readonly string[] Names;
        public readonly int[] Values;
        public readonly Dictionary<int, string> NameOf = [];
        public readonly Dictionary<string, int> ValueOf = [];

        public Members(Type enumType)
        {
            Names = Enum.GetNames(enumType);
            // Goes through long because a boxed enum based on byte, for example, can't be unboxed
            // straight to int.
            Values = [.. Enum.GetValues(enumType).Cast<object>().Select(value => (int)Convert.ToInt64(value))];
            for (var i = 0; i < Names.Length; i++)
            {
                ValueOf[Names[i]] = Values[i];
                // Members may share a value. With A = 1 and B = 1, ValueOf holds both names, but
                // NameOf[1] holds only the one that Enum.GetName picks.
                NameOf[Values[i]] = Enum.GetName(enumType, Enum.ToObject(enumType, Values[i]))!;
            }
        }
    }
}
