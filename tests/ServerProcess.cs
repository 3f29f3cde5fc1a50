/*
 * Runs the server's assembly through dotnet, with the options turned into arguments, and reads its
 * output until a line tells the address. Port 0 lets the system choose a free one, so that output
 * is the only source of the address. The instance then owns the process until Dispose.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;
using Vaskel.GameServer;

namespace Vaskel.Tests;

/// <summary>The game server as a program of its own. Disposing it kills it without warning.</summary>
sealed partial class ServerProcess(Process process, string address) : IDisposable
{
    /// <summary>Ends with a slash.</summary>
    public string Address => address;

    [GeneratedRegex(@"Now listening on: (\S+)")]
    private static partial Regex Listening { get; }

    /// <summary>Ends when it listens.</summary>
    public static async Task<ServerProcess> Start(ServerOptions options)
    {
        SmallServer.Trust(options.ServedFolder);
        string[] arguments =
        [
            typeof(GameServerHost).Assembly.Location,
            "--urls=http://127.0.0.1:0",
            $"--developer={options.Developer}",
            $"--data={options.DataFolder}",
            $"--served={options.ServedFolder}",
            $"--limits:NewProfiles={options.Limits.NewProfiles}",
            $"--limits:SecondsAlone={options.Limits.SecondsAlone}",
            $"--limits:CartelsJoinedADay={options.Limits.CartelsJoinedADay}",
        ];
        var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // The output ends with null when the server closes it, which leads to the exception below.
        while (await process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (Listening.Match(line) is not { Success: true } match)
                continue;
            // Goes on emptying the pipe without waiting for it. Once full, it would block the
            // server at its next line.
            _ = process.StandardOutput.ReadToEndAsync();
            return new ServerProcess(process, $"{match.Groups[1]}/");
        }
        throw new InvalidOperationException("The server has ended without listening");
    }

    public void Dispose()
    {
        process.Kill();
        // Kill doesn't wait for the end, and until then files and port may still be in use.
        process.WaitForExit();
    }
}
