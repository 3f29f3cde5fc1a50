namespace Vaskel.Tests;

/// <summary>Takes the wall clock's place until it is disposed, and stands still unless it is moved.</summary>
sealed class MovableClock : TimeProvider, IDisposable
{
    readonly TimeProvider before = WallClock.Provider;
    long ticks = new DateTime(2030, 3, 7, 12, 0, 0).Ticks;
    long passed;

    public MovableClock() => WallClock.Provider = this;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>So much time goes by.</summary>
    public void Advance(TimeSpan span)
    {
        Jump(span);
        Interlocked.Add(ref passed, span.Ticks);
    }

    /// <summary>No time goes by, but the clock tells another.</summary>
    public void Jump(TimeSpan ahead) => Interlocked.Add(ref ticks, ahead.Ticks);

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref ticks), TimeSpan.Zero);

    public override long GetTimestamp() => Interlocked.Read(ref passed);

    public void Dispose() => WallClock.Provider = before;
}
