using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Vaskel.Tests;

/// <summary>Draws only the frames that are asked for, and writes them to numbered files.</summary>
/// <param name="name">How the files' paths begin.</param>
sealed class Photographer(string name) : EngineSystem
{
    const int Triangles = 40_000;
    const int Calls = 150;
    const float OfTheBullet = 0.8f; // seconds between pictures while the camera rides it
    const int FramesToSettle = 3; // the first ones also draw the shadows that are kept from frame to frame

    readonly Queue<(string File, bool AtOnce)> wanted = new();
    GraphicsDevice device = null!;
    int drawn; // frames in a row
    long settled; // when the first frame began that is timed
    int taken;
    double lastTaken;

    /// <summary>Seconds between pictures that nobody has asked for; 0 for none.</summary>
    public float Every { get; set; }

    /// <summary>How many frames to draw before a picture, to find out how long one takes. Wants a quiet machine.</summary>
    public int TimedFrames { get; set; }

    /// <summary>How many textures and buffers the graphics device holds.</summary>
    public static (int Textures, int Buffers) CountOnDevice()
    {
        const uint mostNames = 1 << 16; // OpenGL gives the smallest that is free
        using var gl = GL.GetApi(Window.FindFunction);
        var (textures, buffers) = (0, 0);
        for (uint name = 1; name < mostNames; name++)
        {
            textures += gl.IsTexture(name) ? 1 : 0;
            buffers += gl.IsBuffer(name) ? 1 : 0;
        }
        return (textures, buffers);
    }

    public void Equip(Engine engine)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(name)!);
        device = engine.Add(new GraphicsDevice(engine.Add(new Window("Rehearsal"))));
        device.Fine = false; // the budget is that of a machine without a graphics card
        engine.Add(this);
        engine.SkipsPicture = true;
    }

    /// <param name="atOnce">Of the very next frame, whose numbers say nothing.</param>
    /// <param name="title">Follows the number in the file's name.</param>
    /// <returns>The file that the picture will be in.</returns>
    public string TakeNext(bool atOnce = false, string title = "")
    {
        var file = $"{name}-{++taken:00}{title}.png";
        wanted.Enqueue((file, atOnce));
        (Engine.Current.SkipsPicture, lastTaken) = (false, Time.PreciseUnscaledNow);
        return Path.GetFileName(file);
    }

    protected internal override void OnPresent()
    {
        drawn = Engine.Current.SkipsPicture ? 0 : drawn + 1;
        if (drawn == FramesToSettle)
            settled = Stopwatch.GetTimestamp();
        if (wanted.TryPeek(out var next) && drawn >= (next.AtOnce ? 1 : FramesToSettle + TimedFrames))
            Write(wanted.Dequeue().File);
        Engine.Current.SkipsPicture = wanted.Count == 0;
        // The flag stays up until the next mission's player comes.
        var followsBullet =
            WholeGame.CurrentScreen == MenuController.MenuModes.inGame && PlayerController.IsProjectileCameraActive();
        var interval = followsBullet ? OfTheBullet : Every;
        if (interval > 0 && Time.PreciseUnscaledNow - lastTaken >= interval)
            TakeNext();
    }

    void Write(string file)
    {
        var pixels = new Texture2D(Screen.Width, Screen.Height);
        Graphics.ReadPixels(pixels, 0, 0, pixels.Width, pixels.Height);
        var pace = Stopwatch.GetElapsedTime(settled) / Math.Max(1, TimedFrames);
        File.WriteAllBytes(file, pixels.EncodePng());
        if (drawn < FramesToSettle)
            return;
        var time = TimedFrames > 0 ? $", {pace.TotalMilliseconds:0} ms a frame" : "";
        var verdict = device.TriangleCount > Triangles || device.CallCount > Calls ? ", OVER THE BUDGET" : "";
        Console.WriteLine(
            $"        {Path.GetFileName(file)}: {device.TriangleCount} triangles, {device.CallCount} calls{verdict}{time}"
        );
    }
}
