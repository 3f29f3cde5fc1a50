// UNFINISHED: there is no chest and there are no cards to turn; a plain message lists the commodities.
/// <summary>Opens a chest, and shows what was in it.</summary>
public static class ModalDialog_CardReward
{
    public enum ChestType
    {
        SupplyDrop1 = 4,
        SupplyDrop2 = 5,
        LevelUpChest1 = 6,
        LevelUpChest2 = 7,
    }

    /// <param name="bragText">Gives the key of what the player may tell his cartel about a card, and its argument.</param>
    public static void Show(
        Dictionary<string, string[]>? rewards,
        ChestType chestType,
        Action? onVisible,
        Action? onComplete,
        Func<string, (string Key, string Argument)>? bragText
    )
    {
        onVisible?.Invoke();
        var shown = MenuMode_Helpers.GetVeryRawRewardsList(rewards)?.Select(Line).OfType<string>().ToList();
        if (shown is [_, ..])
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_REWARD_Title",
                string.Join('\n', shown),
                "TX_DIALOG_Continue",
                onComplete
            );
        else
            onComplete?.Invoke();
    }

    static string? Line(string reward) =>
        MenuMode_Helpers.ShouldShowCard(reward, null)
        && new FriendlyIDData(reward).GetCommodityValue(out var type, out var amount)
            ? $"{MenuMode_Helpers.FormatNumber(amount)} {TextManager.Msg($"TX_{type}")}"
            : null;
}
