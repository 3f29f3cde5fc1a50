// UNFINISHED: a duel's clock, heat gauge, direction arrows, opponent's name, thermal scrambler and round banners, which
// all read the match.
public sealed partial class GameHUDManager
{
    const double NoticeSeconds = 10;

    readonly Queue<string> pvpNotifyQueue = new();
    double pvpNotificationEnd;

    /// <summary>Tells of the opponent, such as that he is gone. Notices are shown one at a time.</summary>
    public void AddPVPNotify(string text) => pvpNotifyQueue.Enqueue(text);

    void OnMissionStartPVP()
    {
        pvpNotifyQueue.Clear();
        pvpNotificationEnd = 0;
    }

    void UpdatePVPNotify(UIElementCollection_InGame hud)
    {
        if (Time.RealSinceStart >= pvpNotificationEnd && pvpNotifyQueue.TryDequeue(out var notice))
        {
            hud.uiTextBlockPvpNotify.Text = notice;
            pvpNotificationEnd = Time.RealSinceStart + NoticeSeconds;
        }
        hud.uiGridPvPNotify.SetShown(Time.RealSinceStart < pvpNotificationEnd);
    }
}
