namespace Ulvar;

/// <summary>Checks the platforms of a define.</summary>
public static class @extensions
{
    /// <summary>Whether all of the given flags are set.</summary>
    public static bool IsSet(this UlvarBuildSettings.DefineFlags flags, UlvarBuildSettings.DefineFlags test) =>
        flags.HasFlag(test);
}
