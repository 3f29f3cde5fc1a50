namespace Vaskel;

/// <summary>Sounds whose volume, filters and pauses are set together. A group may lie in several others.</summary>
public sealed class SoundGroup : SoundNode
{
    public string[] within = []; // names of groups; whatever is done to them applies to this one too

    /// <summary>For events without a group.</summary>
    internal static readonly SoundGroup None = new();

    internal readonly List<SoundGroup> family = []; // itself and every group around it
    internal readonly SoundBus bus = new();
    internal readonly Glide lowPass = new(SoundBus.Highest);
    internal readonly Glide highPass = new(0);
    internal bool paused;
    internal float presetVolume = 1;

    // The resulting values for a sound of this group, worked out once a frame.
    internal float volume = 1;
    internal float pitch = 1;
    internal bool silent;
}
