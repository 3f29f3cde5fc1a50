using System.Buffers.Binary;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Ulvar.PrefabLinkHelper;

namespace Ulvar;

// How links store values and texts.
public sealed partial class PrefabLink
{
    // An object is stored as a number. From 0 upwards, it is an index in objectReferenceInfo.
    const int NoObject = -1;
    const int FirstReference = -2; // from here down: a reference at byte 0, 1, ... of dataStream

    static readonly string[] sharedTexts =
    [
        .. PrefabLinkGlobals.PrefabLinkGlobalAssemblies,
        .. PrefabLinkGlobals.PrefabLinkGlobalStrings,
        .. PrefabLinkGlobals.PrefabLinkGlobalStrings_Legacy,
        .. ProjectGlobals.PrefabLinkGlobalStrings,
    ];

    static readonly Dictionary<int, string> globalStringPool = sharedTexts.ToDictionary(
        Utils_String.GetHashCodeRuntimeMethod
    );

    /// <summary>The text for a hash; null if neither this link nor an earlier one has defined it.</summary>
    string? TextOf(int hash)
    {
        if (globalStringPool.TryGetValue(hash, out var text))
            return text;
        foreach (var own in stringPool)
            globalStringPool.TryAdd(own.GetHashCodeRuntimeMethod(), own);
        return globalStringPool.GetValueOrDefault(hash);
    }

    /// <summary>The value for a member of that type: the number itself, or what the number refers to.</summary>
    object? ValueOf(Type type, int word)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(float))
            return BitConverter.Int32BitsToSingle(word);
        if (type == typeof(bool))
            return word != 0;
        if (type == typeof(string))
            return StoredText(word);
        if (type.IsEnum)
            return Enum.Parse(type, StoredText(word));
        if (type == typeof(Vector2))
            return Stored<Vector2>(word);
        if (type == typeof(Vector3))
            return Stored<Vector3>(word);
        if (type == typeof(Vector4))
            return Stored<Vector4>(word);
        if (type == typeof(Quaternion))
            return Stored<Quaternion>(word);
        if (typeof(EngineObject).IsAssignableFrom(type))
            return StoredObject(type, word);
        return Convert.ChangeType(word, type, CultureInfo.InvariantCulture);
    }

    EngineObject? StoredObject(Type type, int word)
    {
        if (word >= 0)
            return objectReferenceInfo[word] is { } stored && stored.Alive() ? stored : null;
        return word == NoObject ? null : StoredReference(FirstReference - word).GetObject(type);
    }

    ObjectReference StoredReference(int at)
    {
        var numbers = MemoryMarshal.Cast<byte, int>(dataStream.AsSpan(at, 5 * sizeof(int)));
        return new ObjectReference
        {
            prefabLinkHash = numbers[0],
            prefabGuid = numbers[1],
            fileID = numbers[2],
            objectType = numbers[3],
            objectLink = objectReferenceInfo.ElementAtOrDefault(numbers[4]) as PrefabLink,
        };
    }

    string StoredText(int at)
    {
        var length = BinaryPrimitives.ReadInt16LittleEndian(dataStream.AsSpan(at));
        return length < 1 ? "" : Encoding.UTF8.GetString(dataStream, at + sizeof(short), length);
    }

    T Stored<T>(int at)
        where T : unmanaged => MemoryMarshal.Read<T>(dataStream.AsSpan(at));
}
