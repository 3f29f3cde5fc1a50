namespace Vaskel;

/// <summary>Something in a <see cref="SoundBank"/> that has a volume and pitch of its own: an event or a group.</summary>
public abstract class SoundNode
{
    public string name = "";

    // What the game has set, from 0 to 1; the bank's own values stay as they are.
    internal float gameVolume = 1;
    internal float gamePitch = 1;
}
