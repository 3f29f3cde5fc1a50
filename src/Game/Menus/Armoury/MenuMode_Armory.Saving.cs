public partial class MenuMode_Armory
{
    // UNFINISHED: the server isn't told.
    public static void SaveEquippedCards(string missionType, Action? onComplete) => onComplete?.Invoke();
}
