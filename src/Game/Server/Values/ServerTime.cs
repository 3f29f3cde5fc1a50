using System.Globalization;
using System.Text.Json.Serialization;

/// <summary>A moment on the server's clock, in UTC.</summary>
[JsonConverter(typeof(Converter))]
public sealed class ServerTime(DateTime time)
{
    const string NoTime = "Empty";

    /// <param name="text">Nanoseconds since 1970; an empty text or "Empty" means the earliest possible time.</param>
    public ServerTime(string? text)
        : this(text is null or "" or NoTime ? default : FromNanoseconds(long.Parse(text))) =>
        RawString = Time == default ? null : text;

    /// <param name="seconds">Since 1970; 0 means the earliest possible time.</param>
    public ServerTime(long seconds)
        : this(seconds == 0 ? default : DateTime.UnixEpoch.AddSeconds(seconds)) { }

    /// <param name="dateText">Year, month and day, separated by hyphens.</param>
    public ServerTime(string dateText, int hour)
        : this(Midnight(dateText.Split('-')).AddHours(hour)) { }

    public DateTime Time { get; private set; } = time;

    public DateTime LocalTime => Time.ToLocalTime();

    /// <summary>The server's text, if the time was created from one.</summary>
    public string? RawString { get; }

    /// <summary>How long ago this was; negative if it is in the future.</summary>
    public TimeSpan SpanFromServer => ProfileManager.Instance.GetServerTime() - Time;

    /// <summary>How far in the future this is; negative if it has passed.</summary>
    public TimeSpan SpanToServer => -SpanFromServer;

    public TimeSpan AbsSpanFromServer => SpanFromServer.Duration();

    public static implicit operator ServerTime(string? text) => new(text);

    public static implicit operator ServerTime(long seconds) => new(seconds);

    /// <summary>The form in which times are sent.</summary>
    public static string TextOf(DateTime time) =>
        time == default ? NoTime : $"{(time - DateTime.UnixEpoch).Ticks * TimeSpan.NanosecondsPerTick}";

    /// <param name="text">Day, month and year, separated by slashes.</param>
    public void ServerTimeFromDate(string text) => Time = Midnight([.. Enumerable.Reverse(text.Split('/'))]);

    /// <param name="text">Year, month and day, separated by hyphens.</param>
    public void SetFromSSUKDate(string text) => Time = Midnight(text.Split('-'));

    public bool IsInTheFuture() => SpanToServer > TimeSpan.Zero;

    public bool IsInTheFuture(ServerTime other) => Time > other.Time;

    public bool IsInThePast() => !IsInTheFuture();

    public bool IsInThePast(ServerTime other) => !IsInTheFuture(other);

    /// <summary>In twelve-hour form, with midnight as hour 0.</summary>
    public string SendString() =>
        $"{Time.Year}-{Time:MM-dd} {(Time.Hour > 12 ? Time.Hour - 12 : Time.Hour):d2}:{Time:mm} "
        + (Time.Hour < 12 ? "AM" : "PM");

    public override string ToString() => Time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    static DateTime FromNanoseconds(long count) => DateTime.UnixEpoch.AddTicks(count / TimeSpan.NanosecondsPerTick);

    static DateTime Midnight(string[] date) =>
        date is [var year, var month, var day, ..]
            ? new DateTime(int.Parse(year), int.Parse(month), int.Parse(day))
            : throw new FormatException($"A date has three numbers, and this one has {date.Length}");

    sealed class Converter() : TextConverter<ServerTime>(static text => new(text), static value => TextOf(value.Time));
}
