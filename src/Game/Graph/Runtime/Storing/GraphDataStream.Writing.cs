/*
 * Turns values into entries of one number each, for Read to turn back. Write checks the type, gets
 * the number from Payload and calls itself for an array's items. Text and vectors go through
 * Append into dataStream, and objects into objectReferences. A null from Payload means that the
 * value can't be stored.
 */
using System.Buffers.Binary;
using System.Text;

namespace Ulvar;

public sealed partial class GraphDataStream
{
    /// <summary>Stores a value, and adds its entries to a list.</summary>
    /// <returns>False if the value's type or length can't be stored; no entry is added then.</returns>
    public bool Write(List<StreamAccessor> entries, string key, Type type, object? value)
    {
        // Read finds the type by its name alone, so the name must lead back to this same type.
        if (GraphHelper.ToType(type.FullName) != type || Payload(type, value) is not { } payload)
            return false;
        var before = entries.Count;
        entries.Add(
            new StreamAccessor
            {
                key = key,
                valueType = type.FullName!,
                value = payload,
            }
        );
        // An array of two under "5:In" gives "5:In" with the number 2, then "5:In:0" and "5:In:1".
        // Read counts on the items following directly.
        if (
            value is not Array array
            || array
                .Cast<object?>()
                .Index()
                .All(item => Write(entries, $"{key}:{item.Index}", type.GetElementType()!, item.Item))
        )
            return true;
        // Without all its items, the array's count would make Read swallow later entries.
        entries.RemoveRange(before, entries.Count - before);
        return false;
    }

    int? Payload(Type type, object? value) =>
        value switch
        {
            float number => BitConverter.SingleToInt32Bits(number),
            int number => number,
            bool truth => truth ? 1 : 0,
            Array array => array.Length <= LongestArray ? array.Length : null,
            EngineObject or null when GraphHelper.IsReference(type) => GetObjectReferenceIndex((EngineObject?)value),
            string or Enum or GraphNodeConnector.EaseEvent => AppendText(value.ToString()!),
            not null when Components.CountOf(type) is > 0 and var count => AppendFloats(Components.Of(value), count),
            _ => null,
        };

    int GetObjectReferenceIndex(EngineObject? reference)
    {
        // No object has the index -1, so it reads back as null.
        if (!reference.Alive())
            return -1;
        if (!objectReferences.Contains(reference))
            objectReferences = [.. objectReferences, reference];
        return Array.IndexOf(objectReferences, reference);
    }

    int? AppendText(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        // ReadText expects a signed 16-bit length, low byte first: "Hi" becomes 2, 0, 72, 105.
        return bytes.Length <= short.MaxValue
            ? Append([(byte)bytes.Length, (byte)(bytes.Length >> 8), .. bytes])
            : null;
    }

    int AppendFloats(Vector4 parts, int count)
    {
        Span<byte> bytes = stackalloc byte[count * sizeof(float)];
        for (var i = 0; i < count; i++)
            BinaryPrimitives.WriteSingleLittleEndian(bytes[(i * sizeof(float))..], parts[i]);
        return Append(bytes);
    }

    /// <summary>Reuses the same sequence of bytes if it is already stored.</summary>
    int Append(ReadOnlySpan<byte> bytes)
    {
        // A match can lie within or across other values, so stored bytes mustn't be changed in
        // place.
        if (dataStream.AsSpan().IndexOf(bytes) is >= 0 and var known)
            return known;
        dataStream = [.. dataStream, .. bytes];
        return dataStream.Length - bytes.Length;
    }
}
