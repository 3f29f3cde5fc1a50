/// <summary>Brings an edited loadout of gear or perks to the server, while the player waits.</summary>
static class Loadouts
{
    /// <param name="onComplete">Also called when the server refuses.</param>
    public static void Save(IReadOnlyList<MetaID> cards, string missionType, string cardType, Action onComplete)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        PerkManager.Instance.SetMissionPerks(cards, missionType, Done, cardType, onRefused: Done);

        void Done()
        {
            UIHelper.DismissServerWaitDialog();
            onComplete();
        }
    }
}
