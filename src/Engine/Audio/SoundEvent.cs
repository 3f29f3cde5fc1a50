namespace Vaskel;

/// <summary>Something that the game can post by name, and the sounds that it makes.</summary>
public sealed class SoundEvent : SoundNode
{
    public string group = "";
    public SoundLayer[] layers = []; // all play together
    public bool sequence; // layers play one after the other instead; a loop continues until the game advances it
    public float volume = 1;
    public float near = 1; // metres up to which it is at full volume
    public float far; // metres from which it is silent; 0 for a sound without a place
    public int limit; // how many may sound at once before the oldest gives way; 0 for any number, as loops always do
    public float apart; // seconds after a post during which further ones are ignored
    public float fadeOut = 0.05f; // seconds that it takes to stop
    public string preset = ""; // active while the event sounds

    internal double heardAt; // when it was last heard, if further posts have to wait
    internal SoundGroup home = SoundGroup.None;
    internal SoundPreset? heldPreset;
}

/// <summary>One voice of an event.</summary>
public sealed class SoundLayer
{
    public Sound?[] sounds = []; // one of them at random, never the same twice running
    public bool loop;
    public float volume = 1;
    public float pitch = 1;
    public float volumeSpread; // share by which it may be quieter each time
    public float pitchSpread; // share by which it may be higher or lower each time
    public float delay; // seconds
    public float from; // seconds of the recording at which it begins
    public float near; // metres up to which this layer is at full volume; 0 for the event's
    public float side; // from -1 for the left ear to 1 for the right one, for a mono sound without a place
    public string switchName = ""; // plays only while this switch
    public string switchValue = ""; // has this value
    public string parameter = ""; // the game's number that the curves depend on
    public KeyframeCurve? volumeBy;
    public KeyframeCurve? pitchBy;

    internal int lastSound = -1;
}
