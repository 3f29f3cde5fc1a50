/// <summary>Collects what the player does in the game, for those who improve it.</summary>
public sealed class AnalyticsDataManager : MonoSingletonAuto<AnalyticsDataManager>
{
    /// <summary>Content is being downloaded, or has been.</summary>
    public void LogDlcEvent(string state, string message) =>
        Log.Info($"[ANALYTICS] ulvar_dlc_event state:{state} msg:{message}");
}
