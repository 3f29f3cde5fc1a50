using System.Buffers.Binary;
using System.Diagnostics;
using System.Globalization;

namespace Vaskel.Tests;

/// <summary>A screen that nobody sees, with a mouse of its own, so that tests leave the real one alone.</summary>
sealed class VirtualScreen : IDisposable
{
    public const int Width = 1280;
    public const int Height = 800;

    readonly string folder = Directory.CreateTempSubdirectory("vaskel-screen-").FullName;
    readonly Process server;

    public VirtualScreen()
    {
        if (!OperatingSystem.IsLinux()) // by these first words a test knows that it is skipped; the bench uses this too
            throw new PlatformNotSupportedException("$XunitDynamicSkip$Only Linux has such screens");
        Needs.Install();
        var words = $"-displayfd 1 -fbdir \"{folder}\" -screen 0 {Width}x{Height}x24 -nolisten tcp -noreset";
        var start = new ProcessStartInfo("Xvfb", words) { RedirectStandardOutput = true, RedirectStandardError = true };
        server = Process.Start(start)!;
        server.ErrorDataReceived += (_, _) => { };
        server.BeginErrorReadLine();
        // It says its number when it is ready.
        Name = ":" + (server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb doesn't start"));
    }

    /// <summary>By which programs find it.</summary>
    public string Name { get; }

    /// <summary>Does something with the mouse, in the words of xdotool.</summary>
    public void Do(params object[] words)
    {
        var start = new ProcessStartInfo("xdotool") { Environment = { ["DISPLAY"] = Name } };
        foreach (var word in words)
            start.ArgumentList.Add(Convert.ToString(word, CultureInfo.InvariantCulture)!);
        using var tool = Process.Start(start)!;
        tool.WaitForExit();
        if (tool.ExitCode != 0)
            throw new InvalidOperationException($"xdotool can't {string.Join(' ', words)}");
    }

    /// <summary>What is on it now: red, green and blue of each point, row by row from the top.</summary>
    public (byte R, byte G, byte B)[,] Photograph()
    {
        using var file = new FileStream($"{folder}/Xvfb_screen0", FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        // The file begins with numbers of four bytes: its head's size, then, further on, bytes a row and colours in a table.
        int Number(int index) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(index * 4));
        var (start, row) = (Number(0) + Number(19) * 12, Number(12));
        var picture = new (byte, byte, byte)[Height, Width];
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                var at = start + y * row + x * 4;
                picture[y, x] = (bytes[at + 2], bytes[at + 1], bytes[at]);
            }
        }
        return picture;
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
