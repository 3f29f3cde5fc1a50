using System.ComponentModel;
using System.Diagnostics;

namespace Vaskel.GameServer;

/// <summary>What a server hands out unless it is given a folder: the game's own content.</summary>
static class GamesContent
{
    /// <summary>Beside the program or, if run from its sources, beside the game that is built there.</summary>
    /// <exception cref="ServerStartException">There is neither.</exception>
    public static string Find()
    {
        var output = new DirectoryInfo(AppContext.BaseDirectory);
        var besideGame = $"../../../../Client/bin/{output.Parent?.Name}/{output.Name}/Data/Served";
        return ((string[])["Data/Served", besideGame])
                .Select(folder => Path.GetFullPath(folder, output.FullName))
                .FirstOrDefault(Directory.Exists)
            ?? throw new ServerStartException(
                "There is nothing to serve: build the game first, or give --served FOLDER"
            );
    }

    /// <summary>Builds the game, so that its content is never older than the server. That takes long only after an update.</summary>
    /// <param name="project">The game's folder among the sources.</param>
    public static void BringUpToDate(string project)
    {
        Console.WriteLine("Bringing the game's content up to date. After an update, that takes a minute or two.");
        var configuration = new DirectoryInfo(AppContext.BaseDirectory).Parent!.Name;
        try
        {
            using var build = Process.Start("dotnet", ["build", project, "-c", configuration, "-v", "q", "--nologo"]);
            build.WaitForExit();
            if (build.ExitCode == 0)
                return;
        }
        catch (Win32Exception) { } // it isn't where programs are found
        Console.Error.WriteLine("The game couldn't be built, so its content stays as it is.");
    }
}
