/// <summary>Moves the ears of the player to where the action is.</summary>
public sealed class AudioListenerManager : MonoSingletonAuto<AudioListenerManager>;
