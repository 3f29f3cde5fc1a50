namespace Vaskel;

/// <summary>Something that the game can post by name, and what is heard then.</summary>
public sealed class SoundEvent : SoundNode
{
    public string group = "";
    public SoundLayer[] layers = []; // sound together
    public bool sequence; // layers sound one after the other instead; a loop goes on until the game advances it
    public float volume = 1;
    public float near = 1; // metres up to which it is as loud as can be
    public float far; // metres from which it is silent; 0 for a sound that has no place
    public int limit; // how many may sound at once, the oldest gives way; 0 for any number, as loops always do
    public float apart; // seconds after a post in which further ones are not heard
    public float fadeOut = 0.05f; // seconds that it takes to stop
    public string preset = ""; // holds while the event sounds

    internal double heardAt; // the last time, if further ones have to wait
    internal SoundGroup home = SoundGroup.None;
    internal SoundPreset? heldPreset;
}

/// <summary>One voice of an event.</summary>
public sealed class SoundLayer
{
    public Sound?[] sounds = []; // one of them at random, not the same twice running
    public bool loop;
    public float volume = 1;
    public float pitch = 1;
    public float volumeSpread; // share by which each time may be quieter
    public float pitchSpread; // share by which each time may be higher or lower
    public float delay; // seconds
    public float from; // seconds of the recording at which it begins
    public float near; // metres up to which this layer is as loud as can be; 0 for the event's
    public float side; // from -1 for the left ear to 1 for the right one, of a mono sound without a place
    public string switchName = ""; // sounds only while this switch
    public string switchValue = ""; // has this value
    public string parameter = ""; // a number of the game's that the curves go by
    public KeyframeCurve? volumeBy;
    public KeyframeCurve? pitchBy;

    internal int lastSound = -1;
}
