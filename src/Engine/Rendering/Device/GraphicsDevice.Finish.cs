using System.Diagnostics;

namespace Vaskel;

// Several samples a pixel and soft shadows make half of the work on a machine that draws with its processor. Without them,
// edges are smoothed afterwards: all in the scene, but nothing of the interface that is drawn over it.
public sealed partial class GraphicsDevice
{
    const int FramesToJudge = 60;
    const double SlowestFrame = 0.025;

    // For each frame of a machine that draws with its processor.
    const int AffordableTriangles = 38_000;
    const float LeastDetail = 0.4f;

    readonly Material smoothing = new(Shader.Find("Smooth"));
    readonly Mesh wholePicture = new()
    {
        Vertices = [new(-1, -1, 0), new(-1, 3, 0), new(3, -1, 0)],
        Indices = [0, 1, 2],
    };
    RenderTexture? spare;
    bool rough;
    bool fine = true;
    long drawingSince;
    int judgedFrames;
    int slowFrames;

    /// <summary>
    /// Whether each pixel has several samples, and shadows are soft. Unless <see cref="Quality.Level"/> decides, a game that
    /// runs by the clock gives it up by itself where it would cost too many frames.
    /// </summary>
    public bool Fine
    {
        get => fine;
        set
        {
            if (fine == value)
                return;
            fine = value;
            picture.DestroyNow();
            spare?.DestroyNow();
            (picture, spare) = (CreatePicture(), null);
        }
    }

    internal int PictureSamples => fine ? 4 : 1;

    /// <summary>The less, the sooner small parts are left out. Below 1 while the finish is simple and much is in sight.</summary>
    internal float Detail { get; private set; } = 1;

    /// <summary>Call before anything is drawn to the screen: the scene's edges are smoothed once all of it is there.</summary>
    void SmoothBefore(bool scene)
    {
        if (scene)
            rough = !fine;
        else if (rough)
            SmoothEdges();
    }

    void SmoothEdges()
    {
        rough = false;
        spare ??= CreatePicture();
        (picture, spare) = (spare, picture);
        UseTarget(null, 0, 0, picture.Width, picture.Height);
        ClearDepth();
        DrawSmoothly(spare);
    }

    /// <summary>Fills what is drawn into now with a picture of the same size.</summary>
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
        ReadOnlySpan<Instance> here = [new Instance(Matrix4x4.Identity, receivesShadows: false)];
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

    RenderTexture CreatePicture() => new(Screen.Width, Screen.Height, 24, PictureSamples) { Name = "Picture" };

    void ChooseFinish()
    {
        if (Quality.Level != QualityLevel.Automatic)
            Fine = Quality.Level == QualityLevel.Fine;
        else if (fine && Time.RealClock != null)
            WatchPace();
    }

    void ChooseDetail()
    {
        if (fine)
            Detail = 1;
        else if (TriangleCount > AffordableTriangles)
            Detail = MathF.Max(LeastDetail, Detail * MathF.Pow((float)AffordableTriangles / TriangleCount, 3));
        else if (TriangleCount < 0.85f * AffordableTriangles)
            Detail = MathF.Min(1, Detail * 1.01f);
    }

    // Slow frames are counted, not added up: one long one, as when a level's shaders are compiled, says nothing.
    void WatchPace()
    {
        if (Stopwatch.GetElapsedTime(drawingSince).TotalSeconds > SlowestFrame)
            slowFrames++;
        if (slowFrames > FramesToJudge / 2)
        {
            Log.Info(
                $"[GRAPHICS] Most frames take over {SlowestFrame * 1000:0} ms here; edges and shadows get simpler"
            );
            Fine = false;
        }
        if (++judgedFrames == FramesToJudge || !fine)
            (judgedFrames, slowFrames) = (0, 0);
    }
}
