namespace Vaskel;

/// <summary>
/// What a clip gives to channels, frame by frame. Channels that never change come last, and their values only once,
/// after all frames.
/// </summary>
sealed class BoneTracks<T>(BoneChannel[] channels, int moving, T[] values)
{
    public BoneChannel[] Channels => channels;

    /// <summary>How many of the channels change.</summary>
    public int Moving => moving;

    public T[] Values => values;

    public ReadOnlySpan<T> Frame(int index) => values.AsSpan(index * moving, moving);

    public ReadOnlySpan<T> Still => values.AsSpan(values.Length - (channels.Length - moving));
}
