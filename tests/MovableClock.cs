namespace Vaskel.Tests;

/// <summary>Takes the wall clock's place until it is disposed, and stands still unless it is moved.</summary>
sealed class MovableClock : TimeProvider, IDisposable
{
    long ticks = new DateTime(2030, 3, 7, 12, 0, 0).Ticks;

    public MovableClock() => WallClock.Provider = this;

    public void Advance(TimeSpan span) => Interlocked.Add(ref ticks, span.Ticks);

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref ticks), TimeSpan.Zero);

    public void Dispose() => WallClock.Provider = System;
}
