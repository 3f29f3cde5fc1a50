using System.Security.Cryptography;
using System.Text.Json;

namespace Vaskel.GameServer;

/// <summary>One request, and all that is needed to answer it. Reading a missing argument refuses it.</summary>
sealed class Request(string type, Request.Body body, string sender, Dispatcher server)
{
    const int LongestText = 16 << 10;

    Store? store;

    public string Type => type;

    /// <summary>The request's number in the session.</summary>
    public int Nonce => body.n;

    /// <summary>The identifier of a session or a profile, or "NewUser".</summary>
    public string Identity => body.p ?? "";

    /// <summary>Differs from one boot of a game to the next.</summary>
    public string BootMark => body.k ?? "";

    /// <summary>The network address that the request came from.</summary>
    public string Sender => sender;

    public DateTime Now { get; } = WallClock.UtcNow;

    /// <summary>Whether <see cref="Now"/> may end something that can't be begun again.</summary>
    public bool IsClockTrusted { get; set; }

    public double SecondsOffTheClock => Math.Abs((double)body.t - TenthsOf(Now)) / 10;

    public Reply Reply { get; } = new();

    public Dispatcher Server => server;

    public Tables Tables => server.Tables;

    public MetaConsts Consts => server.Tables.Consts;

    /// <summary>Available only while the request's transaction runs.</summary>
    public Store Store
    {
        get => store ?? throw new InvalidOperationException($"{type} is not in a transaction");
        set => store = value;
    }

    public int TextCount => body.s?.Length ?? 0;

    /// <summary>An empty entry becomes an empty text.</summary>
    public IEnumerable<MetaID> Ids => (body.u ?? []).Select(static id => new MetaID(id ?? ""));

    public static long TenthsOf(DateTime time) => (time - DateTime.UnixEpoch).Ticks / (TimeSpan.TicksPerSecond / 10);

    public string Text(int index, int longest = LongestText) =>
        Refusal.UnlessGiven(body.s?.ElementAtOrDefault(index), longest, $"Text {index}");

    /// <summary>A text that the player has typed.</summary>
    public string TypedText(int index)
    {
        try
        {
            return MetaUTF8String.Decode(Text(index));
        }
        catch (OverflowException)
        {
            throw new Refusal($"Text {index} is not encoded");
        }
    }

    public T Record<T>(int index) => Wire.Read<T>(Text(index)) ?? throw new Refusal($"Text {index} is no record");

    /// <summary>All the arguments, by name.</summary>
    /// <typeparam name="T">One of <see cref="RequestArguments"/>.</typeparam>
    public T Arguments<T>()
        where T : class
    {
        try
        {
            return ArgumentLists<T>.Read(
                Array.ConvertAll(body.s ?? [], static text => text?.Length <= LongestText ? text : null),
                body.i ?? [],
                body.u ?? []
            );
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new Refusal(error is FormatException ? error.Message : "A text is not encoded");
        }
    }

    public int Number(int index, int least = int.MinValue, int most = int.MaxValue) =>
        Refusal.UnlessWithin(index < body.i?.Length ? body.i[index] : null, least, most, $"Number {index}");

    public MetaID Id(int index) =>
        body.u?.ElementAtOrDefault(index) ?? throw new Refusal($"Identifier {index} is missing");

    /// <summary>The same for a repeated request, and for no other.</summary>
    public byte[] Digest() =>
        SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes<object?[]>([type, body.s, body.i, body.u]));

    public sealed record Body(int n, string? p, string? k, long t, string?[]? s, int[]? i, string?[]? u);
}
