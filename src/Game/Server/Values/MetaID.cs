using System.Buffers.Binary;
using System.Text.Json.Serialization;
using Ulvar;

/// <summary>The server's identifier for a profile, a card or a message.</summary>
[JsonConverter(typeof(Converter))]
public sealed record MetaID(string ID)
{
    const int LastServerID = -1;

    static int debugID = LastServerID;

    static MetaID() => Engine.Ended += ResetDebugFreeID;

    public MetaID()
        : this("") { }

    public MetaID(long id)
        : this(TextOf(id)) { }

    /// <summary>Marks an empty slot in a loadout. It counts as valid.</summary>
    public static MetaID EmptySlot { get; } = new(0);

    public bool Valid => ID is not (null or "" or "0");

    public static implicit operator MetaID(string id) => new(id);

    public static implicit operator MetaID(long id) => new(id);

    public static implicit operator string(MetaID id) => id.ID;

    /// <summary>An id for a card that exists only on this device. The server never uses negative ids.</summary>
    public static MetaID DebugFreeID() => new($"{--debugID}");

    public static void ResetDebugFreeID() => debugID = LastServerID;

    /// <summary>Prevents <see cref="DebugFreeID"/> from returning this id later.</summary>
    public static void SetMinimum(MetaID id)
    {
        if (int.TryParse(id.ID, out var number))
            debugID = Math.Min(debugID, number);
    }

    public override string ToString() => ID;

    static string TextOf(long id)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, id);
        return Base85V2.Encode(bytes);
    }

    sealed class Converter() : TextConverter<MetaID>(static text => new(text), static id => id.ID);
}
