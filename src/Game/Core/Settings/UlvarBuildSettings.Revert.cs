using System.ComponentModel;
using System.Diagnostics;

namespace Ulvar;

// For build tools, which change files and put them back afterwards.
public sealed partial class UlvarBuildSettings
{
    /// <summary>Gives up the local changes to a path, and waits for that. The answer is empty when it failed.</summary>
    public static string ExecuteSvnRevert(string path)
    {
        var result = "";
        try
        {
            result = RunSvn("revert", "--", path); // after "--", no path can pass for an option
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
        var errors = svn.StandardError.ReadToEndAsync(); // a full pipe would stop the tool
        var output = svn.StandardOutput.ReadToEnd();
        svn.WaitForExit();
        if (svn.ExitCode != 0)
            return "";
        Log.Info($"{output}\n{errors.Result}");
        return output;
    }
}
