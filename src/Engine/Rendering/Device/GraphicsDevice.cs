using System.Collections.Concurrent;
using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>Draws the cameras' pictures with OpenGL and shows them in a window.</summary>
public sealed partial class GraphicsDevice : EngineSystem
{
    readonly Window window;
    readonly ConcurrentQueue<GpuResource> discarded = new();
    readonly Dictionary<string, Texture2D> plain = [];
    readonly List<Camera> waitingCameras = [];
    readonly Material sky;
    Vertex[] spareVertices = [];
    bool ended;

    /// <param name="functions">Finds OpenGL's functions by name, to watch calls; null for the window's own.</param>
    public GraphicsDevice(Window window, Func<string, nint>? functions = null)
    {
        this.window = window;
        Gl = GL.GetApi(functions ?? Window.FindFunction);
        Fresh = new FreshGeometry();
        visible = new DrawList(Fresh);
        buffers = new FreshBuffers(this, Fresh);
        instances = new StreamBuffer(this, 1 << 20);
        frameBlock = CreateFrameBlock();
        keepsSize = window.FullScreen; // whoever starts like that has chosen the picture's pixels too
        picture = CreatePicture();
        sky = new Material(Shader.Find("Sky"));
        Gl.Enable(EnableCap.Multisample);
        Gl.DepthFunc(DepthFunction.Lequal);
        Graphics.Device = this;
        SystemFacts.GraphicsVersion = $"OpenGL {Gl.GetStringS(StringName.Version)}";
    }

    /// <summary>The device's error, or null if all calls since the last check were valid.</summary>
    public string? FindError() => Gl.GetError() is not GLEnum.NoError and var error ? error.ToString() : null;

    internal GL Gl { get; }

    internal FreshGeometry Fresh { get; }

    internal CubeTexture PlainCube { get; } = new(1);

    /// <summary>A texture of one colour: "white", "black", "grey", or "clear" for full transparency.</summary>
    internal Texture2D Plain(string colour)
    {
        if (plain.TryGetValue(colour, out var texture))
            return texture;
        texture = new Texture2D(1, 1) { Name = colour };
        texture.Pixels.Fill(
            colour switch
            {
                "white" => 255,
                "grey" => 128,
                _ => 0,
            }
        );
        texture.Pixels[3] = (byte)(colour == "clear" ? 0 : 255);
        return plain[colour] = texture;
    }

    internal Span<Vertex> BorrowVertices(int count)
    {
        if (spareVertices.Length < count)
            spareVertices = new Vertex[count];
        return spareVertices.AsSpan(0, count);
    }

    internal void Discard(GpuResource resource)
    {
        if (!ended)
            discarded.Enqueue(resource);
    }

    protected internal override void OnFrameBegin()
    {
        while (discarded.TryDequeue(out var resource))
            resource.Free();
        Fresh.Clear();
        CallCount = TriangleCount = KeptTriangles = SparedTriangles = 0;
        if (!window.Minimised)
            FollowWindow();
    }

    protected internal override void OnDraw()
    {
        if (window.Minimised || Engine.Current.SkipsPicture)
            return;
        drawingSince = Stopwatch.GetTimestamp();
        rough = null; // this picture begins anew
        // A camera's callbacks may switch cameras on and off.
        waitingCameras.AddRange(Engine.Current.Stage.Cameras);
        foreach (var camera in waitingCameras)
        {
            if (camera.onStage)
                Render(camera);
        }
        waitingCameras.Clear();
    }

    protected internal override void OnPresent()
    {
        if (window.Minimised || Engine.Current.SkipsPicture)
            return;
        Present();
        window.Show();
        ChooseFinish();
        ChooseDetail();
    }

    protected internal override void OnEnd()
    {
        ended = true;
        Graphics.Device = null;
        Gl.Dispose();
    }
}
