namespace Vaskel;

/// <summary>Sounds that are set louder, filtered, paused and stopped together. A group may lie in several others.</summary>
public sealed class SoundGroup : SoundNode
{
    public string[] within = []; // names of groups; what is done to them is done to this one too

    /// <summary>For what belongs to no group.</summary>
    internal static readonly SoundGroup None = new();

    internal readonly List<SoundGroup> family = []; // itself and every group around it
    internal readonly SoundBus bus = new();
    internal readonly Glide lowPass = new(SoundBus.Highest);
    internal readonly Glide highPass = new(0);
    internal bool paused;
    internal float presetVolume = 1;

    // The outcome for a sound of this group, worked out once a frame.
    internal float volume = 1;
    internal float pitch = 1;
    internal bool silent;
}
