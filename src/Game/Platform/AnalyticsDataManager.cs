/// <summary>Collects what the player does in the game, for those who improve it.</summary>
public sealed class AnalyticsDataManager : MonoSingletonAuto<AnalyticsDataManager>;
