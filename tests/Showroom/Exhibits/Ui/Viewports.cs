/*
 * Builds one turning block and shows it through several viewports, each with a camera of its own,
 * then adds a small panel under a UISimplify element. The block lives on a layer that only the
 * viewports' cameras draw, so red on the screen must have come through a viewport. The probes
 * repeat the positions given while building, in the same reference units, so moving an element
 * means moving its probes too.
 */
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>A turning block in each kind of viewport, one of them clipped and one half off the screen; and a snapshot.</summary>
public sealed class Viewports : UiExhibit
{
    const int ModelLayer = 14;

    /// <summary>
    /// Lies about 0.4 from Ground, well beyond the 0.1 that FirstWrong tolerates, so a probe can
    /// tell a viewport's inside from its surroundings.
    /// </summary>
    static readonly Colour Green = new(0.1f, 0.5f, 0.2f);

    public override void Build()
    {
        var canvas = Canvas();
        var block = new Shapes()
            .Box(Vector3.Zero, Vector3.One, Red)
            .Show("Block", new Material(Shader.Find("Ulvar/Unlit/VertexColour")));
        block.SceneObject.Layer = ModelLayer;
        block.SceneObject.Add<Turning>();

        ThroughTexture(canvas.Place<UIViewport3D>(40, 40, 300, 200));
        // The clip ends at x = 550, while the viewport inside it would reach 680: its centre at
        // 530 stays visible and 560 is cut off.
        var clip = canvas.Place<UICanvas>(380, 40, 170, 200).With(inner => inner.ClipContents = true);
        ThroughTexture(clip.Place<UIViewport3D>(0, 0, 300, 200));
        canvas.Place<UIViewport3D>(720, 40, 300, 200).ViewCamera = NewCamera();
        // Spans x from -150 to 150, so the block's centre falls on the screen's left edge.
        canvas.Place<UIViewport>(-150, 300, 300, 200).ViewCameras = [NewCamera()];
        canvas
            .Place<UIViewport>(380, 300, 300, 200)
            .With(view =>
                (view.ViewCameras, view.RenderMode) = ([NewCamera()], UIViewport.RenderModeType.RenderTexture)
            );

        var panel = UIElement.Create<UICanvas>(canvas.Place<UISimplify>(720, 300, 300, 200));
        panel.Place<UIImage>(0, 0, 100, 100).Showing(Atlas(), "Flag");
        panel.Write("One quad", Style(28)).OffsetXY = new Vector2(120, 120);
    }

    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("The block in a texture", 190, 140, Red),
            ("The ground around it", 50, 50, Green),
            ("The block in a clipped texture", 530, 140, Red),
            ("What the clip cuts off", 560, 140, Ground),
            ("The block straight from a camera", 870, 140, Red),
            ("The corner of that viewport", 1015, 235, Green),
            ("Beside it", 1025, 235, Ground),
            ("The block at the screen's edge", 4, 400, Red),
            ("The middle of what is left of its viewport", 75, 400, Green),
            ("The upper left of the snapshot", 740, 320, Red),
            ("Its lower part", 740, 380, Blue),
            ("Its empty part", 900, 320, Ground)
        );

    static void ThroughTexture(UIViewport3D view) =>
        (view.RenderMode, view.ViewCamera) = (UIViewport3D.RenderModeType.RenderTexture, NewCamera());

    static Camera NewCamera()
    {
        var camera = new SceneObject("View").Add<Camera>();
        // At this distance a field of view of 35 degrees spans about 2.5 units in height, so the
        // block of side 1 leaves green around it.
        camera.Transform.Position = new Vector3(0, 0, -4);
        (camera.Depth, camera.CullingMask, camera.FieldOfView) = (2, 1 << ModelLayer, 35);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Green);
        return camera;
    }

    sealed class Turning : ScriptComponent
    {
        /// <summary>
        /// The angle is computed from the time instead of being added up, so the frame rate doesn't
        /// change the speed: one turn takes 9 seconds.
        /// </summary>
        protected override void OnFrame() => Transform.LocalEulerAngles = new Vector3(25, 30 + 40 * Time.Now, 0);
    }
}
