/// <summary>Values that a build of the game brings with it. This one brings none.</summary>
public static class BuildTweaks
{
    public static string GetValue(string key) => "";
}
