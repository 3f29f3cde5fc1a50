using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Ulvar;

/// <summary>
/// What game and server agree on to understand each other: the keys, and how requests and replies are sealed with them.
/// Every player has the keys, so they keep nothing secret; between machines, HTTPS does.
/// </summary>
public sealed class Protocol
{
    /// <summary>The variable of the environment that names another file of settings than the one beside the program.</summary>
    public const string FileVariable = "VASKEL_PROTOCOL";

    public const int MacLength = HMACMD5.HashSizeInBytes;

    const int PadLength = 256;
    const int PadBytesForEach = 16;

    static readonly Lazy<Protocol> installed = new(static () =>
        Load(
            Environment.GetEnvironmentVariable(FileVariable) ?? Path.Combine(AppContext.BaseDirectory, "protocol.json")
        )
    );

    readonly byte[] macKey;
    readonly Cipher transport;

    Protocol(Settings settings)
    {
        var pad = Encoding.ASCII.GetBytes(settings.Pad);
        ArgumentOutOfRangeException.ThrowIfLessThan(pad.Length, PadLength);
        ProbeMarker = settings.ProbeMarker;
        macKey = Mixed(settings.Mac, pad);
        transport = CipherOf(settings.Transport);
        Cache = CipherOf(settings.Cache);
        BootTweak = CipherOf(settings.BootTweak);

        Cipher CipherOf(KeyTables tables) => new(Mixed(tables.Key, pad), Mixed(tables.IV, pad));
    }

    public static Protocol Installed => installed.Value;

    /// <summary>Begins the answer to a probe, which tells our server from any other that answers.</summary>
    public string ProbeMarker { get; }

    /// <summary>For the data files on the player's disk.</summary>
    public Cipher Cache { get; }

    public Cipher BootTweak { get; }

    public static Protocol Load(string file) =>
        new(JsonSerializer.Deserialize<Settings>(File.ReadAllBytes(file), JsonSerializerOptions.Strict)!);

    /// <summary>What tells one version of a data file from another.</summary>
    public static string Digest(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>For the query of an address. The padding stays, and has to be escaped there.</summary>
    public static string Base64Convert(ReadOnlySpan<byte> data) =>
        Convert.ToBase64String(data).Replace('+', '-').Replace('/', '_');

    /// <summary>The MAC, and behind it the encrypted text.</summary>
    public byte[] SealRequest(string json)
    {
        var encrypted = transport.Encrypt(Encoding.UTF8.GetBytes(json));
        return [.. HMACMD5.HashData(macKey, encrypted), .. encrypted];
    }

    /// <exception cref="CryptographicException">It was not sealed with these keys.</exception>
    public byte[] OpenRequest(ReadOnlySpan<byte> request) =>
        request.Length > MacLength && IsSigned(request[MacLength..], request[..MacLength])
            ? transport.Decrypt(request[MacLength..])
            : throw new CryptographicException("Bad request");

    /// <summary>The packed and encrypted text, and behind it the MAC.</summary>
    public byte[] SealReply(ReadOnlySpan<byte> json)
    {
        var encrypted = transport.Encrypt(LZ4Ash.Pack(json));
        return [.. encrypted, .. HMACMD5.HashData(macKey, encrypted)];
    }

    /// <exception cref="CryptographicException">It was not sealed with these keys.</exception>
    /// <exception cref="InvalidDataException">It was, but holds nothing packed.</exception>
    public string OpenReply(ReadOnlySpan<byte> reply) =>
        reply.Length > MacLength && IsSigned(reply[..^MacLength], reply[^MacLength..])
            ? Encoding.ASCII.GetString(LZ4Ash.Unpack(transport.Decrypt(reply[..^MacLength])))
            : throw new CryptographicException(reply.IsEmpty ? "No data in response" : "Bad response");

    bool IsSigned(ReadOnlySpan<byte> encrypted, ReadOnlySpan<byte> mac) =>
        CryptographicOperations.FixedTimeEquals(HMACMD5.HashData(macKey, encrypted), mac);

    static byte[] Mixed(string table, byte[] pad)
    {
        var key = Convert.FromHexString(table);
        for (var i = 0; i < key.Length; i++)
        {
            var first = i + key[i];
            for (var k = 0; k < PadBytesForEach; k++)
                key[i] ^= pad[(first + k) % PadLength];
        }
        return key;
    }

    sealed record KeyTables(string Key, string IV);

    /// <param name="Pad">Each table, given in hexadecimal, is mixed with this text to make its key.</param>
    sealed record Settings(
        string ProbeMarker,
        string Pad,
        string Mac,
        KeyTables Transport,
        KeyTables Cache,
        KeyTables BootTweak
    );
}
