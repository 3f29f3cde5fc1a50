// The short codes for criteria, from the table that ships with the game.
public static partial class MissionCriteria
{
    const string CriteriaKeysFile = "Served/files/CriteriaKeys.JSON";

    static CriteriaKeys? keys;

    static MissionCriteria() => Engine.Ended += static () => keys = null;

    /// <summary>Loaded when first used.</summary>
    /// <exception cref="FileNotFoundException">The file doesn't exist.</exception>
    public static CriteriaKeys Keys =>
        keys ??= new CriteriaKeys(File.ReadAllText(Path.Combine(Folders.Data, CriteriaKeysFile)));
}
