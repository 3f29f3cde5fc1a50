/// <summary>Holds the missions that the player can choose from.</summary>
public sealed class MissionManager : MonoSingletonAuto<MissionManager>;
