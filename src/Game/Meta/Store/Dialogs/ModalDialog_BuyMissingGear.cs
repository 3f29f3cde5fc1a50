// UNFINISHED: offers nothing, as if the player had declined.
/// <summary>Offers gear that the player has tried on and doesn't own.</summary>
public static class ModalDialog_BuyMissingGear
{
    public static void Show(string friendlyID, Action? action) => action?.Invoke();

    public static bool GetIsDialogActive() => false;
}
