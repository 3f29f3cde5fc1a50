namespace Ulvar;

/// <summary>Asks on which platforms a define counts.</summary>
public static class @extensions
{
    /// <summary>Whether all of the tested flags are set.</summary>
    public static bool IsSet(this UlvarBuildSettings.DefineFlags flags, UlvarBuildSettings.DefineFlags test) =>
        flags.HasFlag(test);
}
