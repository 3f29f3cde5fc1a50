/// <summary>Small values that the game keeps apart from the player's files.</summary>
public static class UlvarKeyChain
{
    static string gameName = "";
    static Dictionary<string, string> entries = [];

    public static void Init(string gameName, int defaultCapacity)
    {
        UlvarKeyChain.gameName = gameName;
        entries = new Dictionary<string, string>(defaultCapacity < 1 ? 32 : defaultCapacity);
    }
}
