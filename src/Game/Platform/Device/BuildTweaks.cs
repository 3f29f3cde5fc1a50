/// <summary>Values that can be built into the game. This build has none.</summary>
public static class BuildTweaks
{
    public static string GetValue(string key) => "";
}
