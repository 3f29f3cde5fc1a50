using System.Globalization;
using Vaskel.GameServer;

namespace Vaskel.Client;

/// <summary>What a player can do when the saves of the game's own server are damaged.</summary>
static class DamagedSaves
{
    const int FirstButton = 0;

    static string Folder => ServerOptions.Embedded("", Folders.Persistent).DataFolder;

    /// <summary>Replaces the saves with the backup, or with nothing. False if the player wants neither.</summary>
    /// <exception cref="NoStartException">The disk is full, or another program holds the saves.</exception>
    public static bool Replace()
    {
        try
        {
            return SaveFolder.OwnBackupTime(Folder) is { } made
                ? OfferBackup(made)
                : OfferNewBeginning("TX_START_NoBackup");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new NoStartException($"The damaged saves can't be replaced: {error.Message}");
        }
    }

    static bool OfferBackup(DateTime made)
    {
        var time = made.ToLocalTime().ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        if (!Accepts(StartTexts.Of("TX_START_Backup").Replace("<VALUE>", time), "TX_START_BTN_Backup"))
            return false;
        try
        {
            SaveFolder.Restore(Folder, SaveFolder.OwnBackup(Folder));
            return true;
        }
        catch (ServerStartException error) when (error.IsDamage) // otherwise the backup may still be good
        {
            Console.Error.WriteLine(error.Message);
            return OfferNewBeginning("TX_START_BadBackup");
        }
    }

    static bool OfferNewBeginning(string reasonKey)
    {
        if (!Accepts(StartTexts.Of(reasonKey), "TX_START_BTN_Anew"))
            return false;
        SaveFolder.PutAside(Folder);
        ServerDataManager.Settings = ServerSettings.Embedded("");
        ServerDataManager.DeleteUIDFile(); // else the game would tell him that his profile is unknown
        return true;
    }

    static bool Accepts(string offer, string buttonKey) =>
        StartAlert.Ask(
            $"{StartTexts.Of("TX_START_Damaged")}\n{offer}\n{StartTexts.Of("TX_START_Kept")}",
            StartTexts.Of(buttonKey),
            StartTexts.Quit
        ) == FirstButton;
}
