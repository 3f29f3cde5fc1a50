using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Vaskel.Tests;

/// <summary>The programs that tests start, for runs that didn't begin with ./test.</summary>
static class Needs
{
    public static void Install([CallerFilePath] string here = "")
    {
        var script = Path.Combine(Path.GetDirectoryName(here)!, "../.ci/need");
        using var need = Process.Start(new ProcessStartInfo(script, ["test"]) { RedirectStandardError = true })!;
        var problem = need.StandardError.ReadToEnd();
        need.WaitForExit();
        if (need.ExitCode != 0)
            throw new InvalidOperationException(problem.Trim());
    }
}
