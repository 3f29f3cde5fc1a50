// UNFINISHED: it neither remembers cards nor counts them for badges yet.
/// <summary>Knows which cards are new to the player, and which he could upgrade.</summary>
public sealed class CardUIStateManager : MonoSingletonAuto<CardUIStateManager>
{
    public void PrepareForCardRewards() { }

    public void AddTrackedNotify(
        XUINotifyIcon badge,
        string missionType,
        string cardTypeA,
        string gearSlotA,
        string cardTypeB,
        string gearSlotB
    ) { }

    public void RemoveTrackedNotify(XUINotifyIcon badge) { }
}
