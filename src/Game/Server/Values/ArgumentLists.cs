/*
 * Packs a request record into three lists by type and rebuilds it from them, using reflection on
 * the record's constructor. The parameters are examined once per record type, and both directions
 * walk them in the same order, which is all that ties a value to its member. Reordering a record's
 * members of one kind therefore changes what is sent.
 */
using System.Reflection;

/// <summary>
/// The three lists in which a request's arguments are sent: texts, numbers and identifiers. Each list follows the order
/// of the record's members. An array in the record takes the rest of its list.
/// </summary>
/// <typeparam name="T">One of <see cref="RequestArguments"/>.</typeparam>
public static class ArgumentLists<T>
    where T : class
{
    /// <summary>
    /// Single throws if a record declares a second public constructor; the copy constructor of a
    /// sealed record is private and doesn't count.
    /// </summary>
    static readonly ConstructorInfo constructor = typeof(T).GetConstructors().Single();

    static readonly Argument[] arguments = Array.ConvertAll(
        constructor.GetParameters(),
        static one => new Argument(one)
    );

    /// <summary>A list is null if it and all later ones are empty.</summary>
    public static (string[]? Texts, int[]? Numbers, MetaID[]? Ids) Write(T record)
    {
        List<string>? texts = null;
        List<int>? numbers = null;
        List<MetaID>? ids = null;
        foreach (var argument in arguments)
        {
            // A null number, flag or identifier matches no case and takes no slot, so later values
            // in its list move forward.
            switch (argument.Property.GetValue(record))
            {
                // Tests the declared type, since a type pattern wouldn't match null: a null text
                // is still added and keeps the texts after it in place.
                case var text when argument.Type == typeof(string):
                    (texts ??= []).Add((string)text!);
                    break;
                case string[] rest:
                    (texts ??= []).AddRange(rest);
                    break;
                case MetaUTF8String typed:
                    (texts ??= []).Add(typed.SendString());
                    break;
                case int number:
                    (numbers ??= []).Add(number);
                    break;
                case bool flag:
                    (numbers ??= []).Add(flag ? 1 : 0);
                    break;
                case MetaID id:
                    (ids ??= []).Add(id);
                    break;
                case MetaID[] rest:
                    (ids ??= []).AddRange(rest);
                    break;
            }
        }
        // Works from the last list back to the first: with only identifiers, numbers becomes empty
        // rather than null, and then texts does too.
        if (ids != null)
            numbers ??= [];
        if (numbers != null)
            texts ??= [];
        return (texts?.ToArray(), numbers?.ToArray(), ids?.ToArray());
    }

    /// <exception cref="FormatException">A required argument is missing.</exception>
    /// <exception cref="OverflowException">A text typed by a player isn't encoded.</exception>
    public static T Read(string?[] texts, int[] numbers, string?[] ids)
    {
        // One position per list, shared by the local functions below. ConvertAll visits the
        // arguments in order, so each call takes up where the last one stopped.
        var (text, number, id) = (0, 0, 0);
        return (T)constructor.Invoke(Array.ConvertAll(arguments, Next));

        object? Next(Argument argument)
        {
            var value = NextOf(argument.Type);
            return value != null || argument.CanBeMissing
                ? value
                : throw new FormatException($"{argument.Property.Name} is missing or too long");
        }

        object? NextOf(Type type)
        {
            if (type == typeof(string))
                return NextText();
            // Takes what is left without moving the position, so no other text may follow an
            // array. With none left the result is empty, not null, and never counts as missing.
            if (type == typeof(string[]))
                return texts.Skip(text).ToArray();
            if (type == typeof(MetaUTF8String))
                return NextText() is { } typed ? MetaUTF8String.Decode(typed) : null;
            if (type == typeof(int))
                return NextNumber();
            // Only 1 is true; an absent number gives null, not false.
            if (type == typeof(bool))
                return NextNumber() is { } flag ? flag == 1 : null;
            if (type == typeof(MetaID))
                return ids.ElementAtOrDefault(id++) is { } known ? new MetaID(known) : null;
            return ids.Skip(id).Select(static one => new MetaID(one ?? "")).ToArray();
        }

        string? NextText() => texts.ElementAtOrDefault(text++);

        // Checks the length itself because ElementAtOrDefault would return 0 for an absent number,
        // which looks like a real value.
        int? NextNumber() => number < numbers.Length ? numbers[number++] : null;
    }

    sealed class Argument(ParameterInfo parameter)
    {
        public PropertyInfo Property { get; } = typeof(T).GetProperty(parameter.Name!)!;

        /// <summary>
        /// Turns int? into int, so that optional and required values share the same branches.
        /// </summary>
        public Type Type { get; } = Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType;

        /// <summary>
        /// Reads the nullable annotation, as string and string? are the same type at run time.
        /// </summary>
        public bool CanBeMissing { get; } =
            new NullabilityInfoContext().Create(parameter).ReadState == NullabilityState.Nullable;
    }
}
