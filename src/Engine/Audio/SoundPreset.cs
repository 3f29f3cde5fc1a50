namespace Vaskel;

/// <summary>A state of the mixer that the game switches on and off, such as quiet music under a voice.</summary>
public sealed class SoundPreset
{
    public string name = "";
    public SoundPresetVolume[] volumes = [];
    public float seconds = 0.2f; // that it takes to come and to go

    internal bool on; // switched on by the game
    internal bool held; // by an event that sounds
    internal readonly Glide weight = new(0);
}

public sealed class SoundPresetVolume
{
    public string group = "";
    public float volume = 1;
}
