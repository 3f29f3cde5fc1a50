using System.Runtime.InteropServices;
using System.Text.Json;

namespace Vaskel;

sealed class ListFormat<T> : ValueFormat<List<T>?>
{
    readonly ValueFormat<T> format = ValueFormat<T>.Instance;

    public override void Read(ref Utf8JsonReader reader, TextSource source, ref List<T>? value)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
        {
            Refuse(ref reader, source, "a list");
            return;
        }
        var list = new List<T>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            var item = format.Start();
            if (reader.TokenType != JsonTokenType.Null)
                format.Read(ref reader, source, ref item);
            list.Add(item);
        }
        value = list;
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, List<T>? value, List<T>? start)
    {
        if (value != null)
            WriteItems(writer, target, CollectionsMarshal.AsSpan(value));
        else
            writer.WriteNullValue();
    }

    public override bool Same(List<T>? one, List<T>? other) =>
        one == other
        || (one != null && other != null && Same(CollectionsMarshal.AsSpan(one), CollectionsMarshal.AsSpan(other)));

    public static void WriteItems(Utf8JsonWriter writer, TextTarget target, ReadOnlySpan<T> items)
    {
        writer.WriteStartArray();
        var format = ValueFormat<T>.Instance;
        foreach (var item in items)
            format.Write(writer, target, item, format.Start());
        writer.WriteEndArray();
    }

    public static bool Same(ReadOnlySpan<T> one, ReadOnlySpan<T> other)
    {
        if (one.Length != other.Length)
            return false;
        for (var i = 0; i < one.Length; i++)
        {
            if (!ValueFormat<T>.Instance.Same(one[i], other[i]))
                return false;
        }
        return true;
    }
}

sealed class ArrayFormat<T> : ValueFormat<T[]?>
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref T[]? value)
    {
        List<T>? list = null;
        ValueFormat<List<T>?>.Instance.Read(ref reader, source, ref list);
        value = list?.ToArray() ?? value;
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, T[]? value, T[]? start)
    {
        if (value != null)
            ListFormat<T>.WriteItems(writer, target, value);
        else
            writer.WriteNullValue();
    }

    public override bool Same(T[]? one, T[]? other) =>
        one == other || (one != null && other != null && ListFormat<T>.Same(one, other));
}
