/*
 * Copies a value by its declared type. Of returns nulls at once and hands the rest to a delegate
 * that Copier picks once per type. Plain values and assets are shared, components and scene
 * objects give way to their counterparts if these are set, and arrays, lists and records are
 * rebuilt. Elements go back through Of, so they follow the same rules.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>Copies single authored values: immutable ones are shared, others are copied.</summary>
static class AuthoredCopy
{
    public static T? Of<T>(T? value) => value == null ? default : Copier<T>.Copy(value);

    /// <summary>The component's copy while its hierarchy is being copied; otherwise the component itself.</summary>
    public static Component? Counterpart(Component? value) => value?.counterpart ?? value;

    /// <summary>Whether assigning the value is enough to copy it.</summary>
    public static bool IsPlain(Type type) =>
        type == typeof(string)
        || type.IsDefined(typeof(SharedValueAttribute), inherit: true)
        || (type.IsValueType && HoldsNoReferences(type));

    /// <summary>
    /// Primitives must end the recursion, as int itself has an instance field of type int. A struct
    /// of three floats passes; one with a string doesn't.
    /// </summary>
    static bool HoldsNoReferences(Type type) =>
        type.IsPrimitive
        || type.IsEnum
        || (
            !type.IsByRefLike
            && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .All(field => field.FieldType.IsValueType && HoldsNoReferences(field.FieldType))
        );

    static class Copier<T>
    {
        public static readonly Func<T, T> Copy = Choose();

        static Func<T, T> Choose()
        {
            var type = typeof(T);
            if (typeof(Component).IsAssignableFrom(type) || type == typeof(EngineObject))
                return static value => Counterpart(value);
            if (type == typeof(SceneObject))
                return static value => (T)(object)(((SceneObject)(object)value!).counterpart ?? (object)value);
            if (IsPlain(type) || typeof(Asset).IsAssignableFrom(type))
                return static value => value;
            // Only nullable structs that hold references get here: int? has just a bool and an
            // int, so it was plain above.
            if (Nullable.GetUnderlyingType(type) is { } present)
                return Method(nameof(CopyNullable), present);
            if (AuthoredType.ElementType(type) is { } element)
                return Method(type.IsArray ? nameof(CopyArray) : nameof(CopyList), element);
            // The value's class can differ from the declared type, so its record is looked up on
            // each copy, not once as below.
            if (AuthoredType.IsFamily(type))
                return static value => CopyRecord(value, AuthoredType.Of(value!.GetType()));
            var record = AuthoredType.Of(type);
            return value => CopyRecord(value, record);
        }

        /// <summary>
        /// Finds the helper by name alone, so an overload would make the lookup throw.
        /// </summary>
        static Func<T, T> Method(string name, Type of) =>
            typeof(AuthoredCopy)
                .GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(of)
                .CreateDelegate<Func<T, T>>();

        static T CopyRecord(T value, AuthoredType record)
        {
            // Records nest through here; too deep a chain throws an exception, where a stack
            // overflow would end the process.
            RuntimeHelpers.EnsureSufficientExecutionStack();
            // Held as object so that a struct is filled inside its box before the cast unboxes it.
            object copy = Activator.CreateInstance(record.Type)!;
            record.CopyValues(value!, copy);
            return (T)copy;
        }

        static T Counterpart(T value) =>
            value switch
            {
                Component component => (T)(object)(component.counterpart ?? component),
                SceneObject sceneObject => (T)(object)(sceneObject.counterpart ?? sceneObject),
                _ => value,
            };
    }

    /// <summary>
    /// Of has already returned for null, so Value can't throw.
    /// </summary>
    static T? CopyNullable<T>(T? source)
        where T : struct => Of(source!.Value);

    static T[] CopyArray<T>(T[] source)
    {
        var copy = new T[source.Length];
        for (var i = 0; i < copy.Length; i++)
            copy[i] = Of(source[i])!;
        return copy;
    }

    static List<T> CopyList<T>(List<T> source)
    {
        var copy = new List<T>(source.Count);
        foreach (var item in source)
            copy.Add(Of(item)!);
        return copy;
    }
}
