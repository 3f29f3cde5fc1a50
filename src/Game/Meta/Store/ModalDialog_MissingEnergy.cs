// UNFINISHED: the check is whole, but a plain message stands for the dialog with its timer, advert and purchases.
/// <summary>Stands between the player and a mission or a match for which he lacks the energy.</summary>
public static class ModalDialog_MissingEnergy
{
    public static void CheckForEnoughEnergy(GameSession? gs, Action<int> action) =>
        CheckForEnoughEnergy(gs?.MissionInstance, action);

    public static void CheckForEnoughEnergy(MissionInstance? mi, Action<int> action) =>
        CheckForEnoughEnergy(mi?.MissionCosts, action);

    public static void CheckForEnoughEnergy(string[]? costs, Action<int> action) =>
        CheckForEnoughEnergy(
            costs?.FirstOrDefault(static cost =>
                cost.Split(':') is ["commodityEnergy" or "commodityPvPEnergy" or "commodityEventEnergy", _, ..]
            ),
            action
        );

    /// <param name="commodity">Such as "commodityEnergy:2".</param>
    /// <param name="action">Runs at once, with the cost, if the player can pay it.</param>
    public static void CheckForEnoughEnergy(string? commodity, Action<int> action)
    {
        if (
            commodity?.Split(':') is not [var kind, var text]
            || !int.TryParse(text, out var cost)
            || CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>(kind) == null
        )
            action(0);
        else if (ProfileManager.Instance.CommodityProduction(kind) >= cost)
            action(cost);
        else
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_DIALOG_MissingEnergy_Title",
                MenuMode_Helpers.WithValue("TX_DIALOG_MissingEnergy_Info_Prompt", cost),
                "TX_DIALOG_Close",
                null
            );
    }
}
