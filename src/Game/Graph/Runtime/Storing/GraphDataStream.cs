using System.Buffers.Binary;
using System.Text;

namespace Ulvar;

/// <summary>
/// The values of a graph's inputs or variables. Each entry has one number: a small value itself, the offset of a larger
/// one among the bytes, the index of an object in a table, or the length of an array, whose items' entries follow.
/// </summary>
public sealed partial class GraphDataStream
{
    const int LongestArray = 4096;

    public byte[] dataStream = [];
    public EngineObject?[] objectReferences = [];

    /// <summary>The values of all entries with a known type. The values of damaged entries are null.</summary>
    public IEnumerable<(string Key, Type Type, object? Value)> Read(List<StreamAccessor> entries)
    {
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (entry?.ValueType is not { } type)
                continue;
            if (!type.IsArray)
            {
                yield return (entry.key, type, ConvertToValueObject(type, entry.value));
            }
            else if (entry.value is >= 0 and <= LongestArray)
            {
                yield return (entry.key, type, ReadArray(type, entry.value, entries.Skip(i + 1)));
                i += entry.value;
            }
        }
    }

    object? ConvertToValueObject(Type type, int payload)
    {
        if (type == typeof(float))
            return BitConverter.Int32BitsToSingle(payload);
        if (type == typeof(int))
            return payload;
        if (type == typeof(bool))
            return payload != 0;
        if (GraphHelper.IsReference(type))
            return
                objectReferences.ElementAtOrDefault(payload) is { } found
                && found.Alive()
                && type.IsInstanceOfType(found)
                ? found
                : null;
        if (Components.CountOf(type) is > 0 and var count)
            return ReadFloats(payload, count) is { } parts ? Components.To(type, parts) : null;
        return ReadText(payload) is { } text ? GraphText.ToValue(type, text) : null;
    }

    Array ReadArray(Type type, int count, IEnumerable<StreamAccessor?> following)
    {
        var array = Array.CreateInstanceFromArrayType(type, count);
        foreach (var (i, entry) in following.Take(count).Index())
            array.SetValue(entry == null ? null : ConvertToValueObject(type.GetElementType()!, entry.value), i);
        return array;
    }

    Vector4? ReadFloats(int offset, int count)
    {
        if (!Holds(offset, count * sizeof(float)))
            return null;
        var parts = Vector4.Zero;
        for (var i = 0; i < count; i++)
            parts[i] = BinaryPrimitives.ReadSingleLittleEndian(dataStream.AsSpan(offset + i * sizeof(float)));
        return parts;
    }

    string? ReadText(int offset)
    {
        if (!Holds(offset, sizeof(short)))
            return null;
        var length = Math.Max(0, (int)BinaryPrimitives.ReadInt16LittleEndian(dataStream.AsSpan(offset)));
        return Holds(offset + sizeof(short), length)
            ? Encoding.UTF8.GetString(dataStream, offset + sizeof(short), length)
            : null;
    }

    bool Holds(int offset, int length) => offset >= 0 && offset <= dataStream.Length - length;

    /// <summary>The entry of one value.</summary>
    public sealed class StreamAccessor
    {
        public string valueType = ""; // the type's full name
        public string key = ""; // a variable's name, or a node's id, a colon and an input's name
        public int value;

        public Type? ValueType => GraphHelper.ToType(valueType);
    }
}
