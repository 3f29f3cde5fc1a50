// UNFINISHED: nobody can sign in to an account yet.
/// <summary>The account that the player is signed in to, apart from the game.</summary>
public static class UlvarEngineSocialHelper
{
    /// <summary>Empty when there is none, or the player does not want the game to use it.</summary>
    public static string SignedInUserID { get; set; } = "";

    static UlvarEngineSocialHelper() => Engine.Ended += static () => SignedInUserID = "";
}
