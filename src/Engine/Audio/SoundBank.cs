namespace Vaskel;

/// <summary>Everything that can be heard, by name. Events, groups and presets must not share a name.</summary>
public sealed class SoundBank : Asset
{
    public SoundEvent[] events = [];
    public SoundGroup[] groups = [];
    public SoundPreset[] presets = [];
    public SoundSwitch[] switches = [];
}

/// <summary>A global choice, such as the surroundings that shots echo from.</summary>
public sealed class SoundSwitch
{
    public string name = "";
    public string[] values = []; // the first one holds until another is chosen

    internal string current = "";
}
