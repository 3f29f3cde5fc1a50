using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Vaskel;

// Multisampling and soft shadows are half of the work on a machine that draws with its processor. Without them, edges
// are smoothed afterwards: all those in the scene, but not the interface drawn over it.
public sealed partial class GraphicsDevice
{
    const int FramesToJudge = 60;
    const double SlowestFrame = 0.025;
    const double MostPictures = 1.5; // of the screen's, for a frame that has waited for it
    const int FramesToFollow = 10; // that a window keeps a new size before the picture takes it

    // For each frame on a machine that draws with its processor.
    const int AffordableTriangles = 40_000;
    const float LeastDetail = 0.4f;
    const float ComfortableShare = 0.9f; // of that, at which small parts come back
    const int FramesToWeigh = 10; // that are too costly, before small parts go

    readonly Material smoothing = new(Shader.Find("Smooth"));
    readonly Mesh wholePicture = new()
    {
        Vertices = [new(-1, -1, 0), new(-1, 3, 0), new(3, -1, 0)],
        Indices = [0, 1, 2],
    };
    RenderTexture? spare;
    (int X, int Y, int Width, int Height)? rough; // where a scene's edges haven't been smoothed yet
    bool fine = true;
    long drawingSince;
    int judgedFrames;
    int slowFrames;
    int costlyFrames; // in a row
    bool keepsSize; // although the window may show more pixels
    (int Width, int Height) nextSize;
    int framesAtNextSize;

    /// <summary>
    /// Whether each pixel has several samples, shadows are soft, and a window that grows gets a picture of more pixels.
    /// Unless <see cref="Quality.Level"/> decides, a game in real time switches this off by itself if it makes too many
    /// frames slow.
    /// </summary>
    public bool Fine
    {
        get => fine;
        set
        {
            if (fine == value)
                return;
            fine = value;
            RecreatePicture();
        }
    }

    internal int PictureSamples => fine ? 4 : 1;

    internal (int Width, int Height) PictureSize => (picture.Width, picture.Height);

    /// <summary>
    /// The lower, the sooner small parts are left out. Below 1 if much is seen with the simple finish.
    /// </summary>
    internal float Detail { get; private set; } = 1;

    /// <summary>Triangles since the frame began that the next one needn't draw again.</summary>
    internal int KeptTriangles { get; set; }

    /// <summary>How many more triangles the frame would have taken at a <see cref="Detail"/> of 1.</summary>
    internal int SparedTriangles { get; set; }

    (int X, int Y, int Width, int Height) WholePicture => (0, 0, picture.Width, picture.Height);

    /// <summary>
    /// Call before a camera draws to the screen. What one scene has drawn is smoothed once it is complete, and only there:
    /// a portrait's scene comes after texts, which smoothing would spoil.
    /// </summary>
    void SmoothBefore(bool scene, (int X, int Y, int Width, int Height) area)
    {
        if (rough is { } last && !(scene && Contains(last, area)))
            SmoothEdges();
        if (scene && !fine)
            rough ??= area;
    }

    static bool Contains((int X, int Y, int Width, int Height) outer, (int X, int Y, int Width, int Height) inner) =>
        inner.X >= outer.X
        && inner.Y >= outer.Y
        && inner.X + inner.Width <= outer.X + outer.Width
        && inner.Y + inner.Height <= outer.Y + outer.Height;

    void SmoothEdges()
    {
        if (rough is not { } area)
            return;
        var isWhole = area == WholePicture;
        rough = null;
        spare ??= CreatePicture();
        (picture, spare) = (spare, picture);
        UseTarget(null, 0, 0, picture.Width, picture.Height);
        if (isWhole)
        {
            ClearDepth();
            DrawSmoothly(spare);
            return;
        }
        Gl.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        Switch(EnableCap.ScissorTest, true);
        DrawSmoothly(spare);
        Copy(
            TargetOf(picture).Buffer,
            TargetOf(spare).Buffer,
            picture.Width,
            picture.Height,
            ClearBufferMask.ColorBufferBit
        );
        Switch(EnableCap.ScissorTest, false);
        (picture, spare) = (spare, picture);
    }

    /// <summary>Fills the current target with a picture of the same size.</summary>
    void DrawSmoothly(RenderTexture source)
    {
        smoothing.MainTexture = source;
        var (width, height) = (source.Width, source.Height);
        HandOver(
            new FrameValues
            {
                ViewProjection = Matrix4x4.Identity,
                Picture = new Vector4(width, height, 1f / width, 1f / height),
            }
        );
        Use(smoothing, 0, mirrored: false, far: false);
        ReadOnlySpan<Instance> here = [new Instance(Matrix4x4.Identity, receivesShadows: false, ambient: default)];
        Draw(
            new Batch
            {
                Mesh = wholePicture,
                IndexCount = 3,
                InstanceCount = 1,
            },
            Write(here),
            0,
            0
        );
    }

    RenderTexture CreatePicture()
    {
        var (width, height) = SuitableSize();
        return new RenderTexture(width, height, 24, PictureSamples) { Name = "Picture" };
    }

    void RecreatePicture()
    {
        picture.DestroyNow();
        spare?.DestroyNow();
        (picture, spare, rough) = (CreatePicture(), null, null);
    }

    /// <summary>As many pixels as the window shows, but no fewer than the game measures in.</summary>
    (int Width, int Height) SuitableSize()
    {
        var shown = Window.PlaceOfPicture(window.PixelSize).Size;
        var isLarger = shown.X > Screen.Width && MathF.Max(shown.X, shown.Y) <= Texture2D.LargestSide;
        return fine && !keepsSize && isLarger
            ? ((int)MathF.Round(shown.X), (int)MathF.Round(shown.Y))
            : (Screen.Width, Screen.Height);
    }

    /// <summary>While the player drags the window's edge, only the finished picture is scaled.</summary>
    void FollowWindow()
    {
        var size = SuitableSize();
        framesAtNextSize = size == nextSize ? framesAtNextSize + 1 : 0;
        nextSize = size;
        if (size != PictureSize && framesAtNextSize >= FramesToFollow)
            RecreatePicture();
    }

    void ChooseFinish()
    {
        if (Quality.Level != QualityLevel.Automatic)
            Fine = Quality.Level == QualityLevel.Fine;
        else if (fine && Time.RealClock != null)
            WatchPace();
    }

    /// <summary>
    /// Small parts go where a view stays too costly with them. Whether it still would be decides when they come back, so
    /// they don't come and go while the player looks at the same things.
    /// </summary>
    void ChooseDetail()
    {
        var cost = TriangleCount - KeptTriangles + SparedTriangles;
        costlyFrames = !fine && cost > AffordableTriangles ? costlyFrames + 1 : 0;
        if (fine || cost < ComfortableShare * AffordableTriangles)
            Detail = 1;
        else if (costlyFrames >= FramesToWeigh)
            Detail = LeastDetail;
    }

    // Counts slow frames rather than adding up times: a single long one, as when shaders compile, means nothing.
    void WatchPace()
    {
        var slowest = Math.Max(SlowestFrame, MostPictures * window.SecondsPerPicture);
        if (Stopwatch.GetElapsedTime(drawingSince).TotalSeconds > slowest)
            slowFrames++;
        var isSlow = slowFrames > FramesToJudge / 2;
        if (isSlow)
            Simplify(slowest);
        if (++judgedFrames == FramesToJudge || isSlow)
            (judgedFrames, slowFrames) = (0, 0);
    }

    void Simplify(double slowest)
    {
        var isEnlarged = PictureSize != (Screen.Width, Screen.Height);
        Log.Info(
            $"[GRAPHICS] Most frames take over {slowest * 1000:0} ms here; "
                + (isEnlarged ? "the picture gets back its first size" : "edges and shadows get simpler")
        );
        if (isEnlarged)
            keepsSize = true;
        else
            Fine = false;
    }
}
