/// <summary>Stops and resumes the game when the player or the device asks for it.</summary>
public sealed class PauseManager : MonoSingletonAuto<PauseManager>;
