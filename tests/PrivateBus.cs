using System.Diagnostics;

namespace Vaskel.Tests;

/// <summary>A desktop's message bus of the test's own, until this is disposed, with the services that it starts there.</summary>
sealed class PrivateBus : IDisposable
{
    readonly List<Process> running = [];
    readonly string? before = SessionBus.Address;
    readonly string address = "";

    public string Folder { get; } = Directory.CreateTempSubdirectory("vaskel-bus-").FullName;

    public PrivateBus()
    {
        if (!OperatingSystem.IsLinux())
            throw new PlatformNotSupportedException("$XunitDynamicSkip$Only Linux has such a bus");
        Needs.Install();
        var bus = Start("dbus-daemon", "--session", "--nofork", "--nopidfile", "--print-address");
        SessionBus.Address = address = bus.StandardOutput.ReadLine()!;
    }

    /// <summary>Starts a program that finds the bus as on a desktop, and keeps its files in a folder that goes with it.</summary>
    public Process Start(string program, params string[] words)
    {
        var start = new ProcessStartInfo(program, words)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                ["DBUS_SESSION_BUS_ADDRESS"] = address,
                ["HOME"] = Folder,
                ["XDG_RUNTIME_DIR"] = Folder,
                ["XDG_DATA_HOME"] = Folder,
            },
        };
        start.Environment.Remove("DISPLAY"); // nobody is to be asked anything
        var process = Process.Start(start)!;
        running.Add(process);
        return process;
    }

    public void Dispose()
    {
        SessionBus.Address = before;
        foreach (var process in running.AsEnumerable().Reverse())
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(Folder, recursive: true);
    }
}
