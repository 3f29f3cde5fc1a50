using System.Text.Json;

namespace Vaskel;

/// <summary>How values of one type are written as JSON and read back.</summary>
abstract class ValueFormat<T>
{
    public static readonly ValueFormat<T> Instance = (ValueFormat<T>)ValueFormats.Make(typeof(T));

    /// <summary>Reads into the value. If the text doesn't fit, that is reported and the value stays as it is.</summary>
    public abstract void Read(ref Utf8JsonReader reader, TextSource source, ref T value);

    /// <param name="start">The value that reading begins with; records leave out what is the same.</param>
    public abstract void Write(Utf8JsonWriter writer, TextTarget target, T value, T start);

    /// <summary>The value that reading begins with if there is none yet.</summary>
    public virtual T Start() => default!;

    public virtual bool Same(T one, T other) => EqualityComparer<T>.Default.Equals(one, other);

    protected static void Refuse(ref Utf8JsonReader reader, TextSource source, string wanted)
    {
        source.Report(reader, $"{wanted} belongs here; the value is left out");
        reader.Skip();
    }
}

static class ValueFormats
{
    public static object Make(Type type)
    {
        if (type == typeof(string))
            return new StringFormat();
        if (type == typeof(bool))
            return new BoolFormat();
        if (type == typeof(char))
            return new CharFormat();
        if (type.IsPrimitive)
            return Generic(typeof(NumberFormat<>), type);
        if (type.IsEnum)
            return Generic(typeof(EnumFormat<,>), type, Enum.GetUnderlyingType(type));
        if (Nullable.GetUnderlyingType(type) is { } value)
            return Generic(typeof(NullableFormat<>), value);
        if (typeof(EngineObject).IsAssignableFrom(type))
            return Generic(typeof(ReferenceFormat<>), type);
        if (AuthoredType.ElementType(type) is { } element)
            return Generic(type.IsArray ? typeof(ArrayFormat<>) : typeof(ListFormat<>), element);
        return Generic(AuthoredType.IsFamily(type) ? typeof(FamilyFormat<>) : typeof(RecordFormat<>), type);
    }

    static object Generic(Type format, params Type[] types) => Activator.CreateInstance(format.MakeGenericType(types))!;
}
