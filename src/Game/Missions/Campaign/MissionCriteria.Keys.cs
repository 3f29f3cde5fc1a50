// The short codes for criteria, from the file beside the game's data.
public static partial class MissionCriteria
{
    public const string CriteriaKeysFile = "CriteriaKeys.JSON";

    static CriteriaKeys? keys;

    static MissionCriteria() => Engine.Ended += static () => keys = null;

    /// <summary>Read when it is first asked for.</summary>
    /// <exception cref="FileNotFoundException">There is no such file.</exception>
    public static CriteriaKeys Keys =>
        keys ??= new CriteriaKeys(File.ReadAllText(Path.Combine(Folders.Data, CriteriaKeysFile)));
}
