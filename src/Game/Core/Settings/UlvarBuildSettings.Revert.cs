using System.ComponentModel;
using System.Diagnostics;

namespace Ulvar;

// For build tools that change files and restore them afterwards.
public sealed partial class UlvarBuildSettings
{
    /// <summary>Reverts local changes to a path, and waits for that. Returns an empty text on failure.</summary>
    public static string ExecuteSvnRevert(string path)
    {
        var result = "";
        try
        {
            result = RunSvn("revert", "--", path); // after "--", a path can't be taken for an option
        }
        catch (Win32Exception error)
        {
            Log.Error($"Got exception: {error.Message}");
        }
        if (result.Length == 0)
            Log.Warning($"Unable to revert {path}");
        return result;
    }

    static string RunSvn(params string[] arguments)
    {
        var start = new ProcessStartInfo("svn", arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            CreateNoWindow = true,
        };
        using var svn = Process.Start(start)!;
        var errors = svn.StandardError.ReadToEndAsync(); // read in parallel, because a full pipe would block the tool
        var output = svn.StandardOutput.ReadToEnd();
        svn.WaitForExit();
        if (svn.ExitCode != 0)
            return "";
        Log.Info($"{output}\n{errors.Result}");
        return output;
    }
}
