using System.Globalization;
using Vaskel.GameServer;

namespace Vaskel.Client;

/// <summary>What a player can do when the saves of the game's own server are damaged.</summary>
static class DamagedSaves
{
    const int FirstButton = 0;
    const string Kept = "What is damaged is kept in a folder beside.";

    static string Folder => ServerOptions.Embedded("", Folders.Persistent).DataFolder;

    /// <summary>Replaces the saves with the backup, or with nothing. False if the player wants neither.</summary>
    /// <exception cref="NoStartException">The disk is full, or another program holds the saves.</exception>
    public static bool Replace()
    {
        try
        {
            return SaveFolder.OwnBackupTime(Folder) is { } made
                ? OfferBackup(made)
                : OfferNewBeginning("There is no backup yet.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new NoStartException($"The damaged saves can't be replaced: {error.Message}");
        }
    }

    static bool OfferBackup(DateTime made)
    {
        var time = made.ToLocalTime().ToString("d MMMM yyyy, HH:mm", CultureInfo.InvariantCulture);
        var answer = StartAlert.Ask(
            $"Your saved progress is damaged and can't be read.\nThe game can go back to its backup of {time}.\n{Kept}",
            "Use the backup",
            "Quit"
        );
        if (answer != FirstButton)
            return false;
        try
        {
            SaveFolder.Restore(Folder, SaveFolder.OwnBackup(Folder));
            return true;
        }
        catch (ServerStartException error) when (error.IsDamage) // otherwise the backup may still be good
        {
            Console.Error.WriteLine(error.Message);
            return OfferNewBeginning("The backup can't be used either.");
        }
    }

    static bool OfferNewBeginning(string reason)
    {
        var answer = StartAlert.Ask(
            $"Your saved progress is damaged and can't be read.\n{reason} You can begin anew.\n{Kept}",
            "Begin anew",
            "Quit"
        );
        if (answer != FirstButton)
            return false;
        SaveFolder.PutAside(Folder);
        ServerDataManager.Settings = ServerSettings.Embedded("");
        ServerDataManager.DeleteUIDFile(); // else the game would tell him that his profile is unknown
        return true;
    }
}
