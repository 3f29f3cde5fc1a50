using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Ulvar;

/// <summary>
/// What game and server need to understand each other: the keys, and how requests and replies are sealed with them.
/// Every player has the keys, so they don't keep anything secret; between machines, HTTPS does.
/// </summary>
public sealed class Protocol
{
    /// <summary>The environment variable that names another settings file than the one beside the program.</summary>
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

    /// <summary>The start of the answer to a probe, which distinguishes our server from any other.</summary>
    public string ProbeMarker { get; }

    /// <summary>For the data files on the player's disk.</summary>
    public Cipher Cache { get; }

    public Cipher BootTweak { get; }

    public static Protocol Load(string file) =>
        new(JsonSerializer.Deserialize<Settings>(File.ReadAllBytes(file), JsonSerializerOptions.Strict)!);

    /// <summary>Identifies a version of a data file.</summary>
    public static string Digest(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>For use in an address's query. The padding is kept, and has to be escaped there.</summary>
    public static string Base64Convert(ReadOnlySpan<byte> data) =>
        Convert.ToBase64String(data).Replace('+', '-').Replace('/', '_');

    /// <summary>The MAC, followed by the encrypted text.</summary>
    public byte[] SealRequest(string json)
    {
        var encrypted = transport.Encrypt(Encoding.UTF8.GetBytes(json));
        return [.. HMACMD5.HashData(macKey, encrypted), .. encrypted];
    }

    /// <exception cref="CryptographicException">The request wasn't sealed with these keys.</exception>
    public byte[] OpenRequest(ReadOnlySpan<byte> request) =>
        request.Length > MacLength && IsSigned(request[MacLength..], request[..MacLength])
            ? transport.Decrypt(request[MacLength..])
            : throw new CryptographicException("Bad request");

    /// <summary>The packed and encrypted text, followed by the MAC.</summary>
    public byte[] SealReply(ReadOnlySpan<byte> json)
    {
        var encrypted = transport.Encrypt(LZ4Ash.Pack(json));
        return [.. encrypted, .. HMACMD5.HashData(macKey, encrypted)];
    }

    /// <exception cref="CryptographicException">The reply wasn't sealed with these keys.</exception>
    /// <exception cref="InvalidDataException">The reply was sealed with them, but contains nothing packed.</exception>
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
