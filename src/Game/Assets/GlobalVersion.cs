/// <summary>The version of the content that this build was made with.</summary>
public static class GlobalVersion
{
    public const string Version = "29286";
}
