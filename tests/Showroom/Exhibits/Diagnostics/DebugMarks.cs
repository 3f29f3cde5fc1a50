/*
 * Draws debug marks of several kinds at once: crosses, waypoint lines, a walker's path, a guard's
 * bounds, overlay text and log messages. Build makes the objects and registers Draw, which adds
 * lines and text from the fields that Build filled. Every kind that FindFault looks for has a
 * colour of its own, so a missing colour tells which one failed.
 */
using Ulvar;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What developers can mark in the world and write over the picture.</summary>
public sealed class DebugMarks : Exhibit
{
    static readonly Colour magenta = new(1, 0, 1);
    static readonly Colour yellow = new(1, 0.9f, 0);

    static readonly Colour green = new(0, 1, 0);
    static readonly Colour cyan = new(0, 1, 1);

    readonly ExpressionContext values = new();
    readonly WayPointPath round = new() { pathType = WayPointPath.PathType.Web };
    /// <summary>
    /// Draw hands this list to the path to be filled, so it is kept between calls.
    /// </summary>
    readonly List<Vector3> ends = [];
    AIPathBrain walker = null!; // made when the exhibit is built

    public override void Build()
    {
        (values.ExpressionParameters["guard_kills"], values.ExpressionParameters["shots"]) = (3, 12);
        DebugLines.Shown = true;
        Vector3[] corners = [new(-2, 0, 1), new(2, 0, 1), new(2, 0, 3), new(-2, 0, 3)];
        // The path holds markers, not bare points, so each corner needs an object of its own.
        foreach (var corner in corners)
        {
            var marker = new SceneObject("Waypoint").Add<MarkUp>();
            marker.Transform.Position = corner;
            round.waypointList.Add(new() { markUpVal = marker });
        }
        walker = new SceneObject("Walker").Add<AIPathBrain>();
        walker.Path = new NavigationPath();
        walker.Path.Points.AddRange([new(-2, 0, 0), new(-0.5f, 0, 0.5f), new(0.5f, 0, -0.5f), new(2, 0, 0)]);
        var guard = Guards.All[0].ToTemplate("Guard").Copy(new Vector3(0, 0, 2), Quaternion.Identity);
        // The bounds are added to the object with the skinned renderer, which lies below the
        // guard's root; a guard without one would stop the build.
        guard.GetBelow<SkinnedRenderer>()!.SceneObject.Add<SkinRendererBounds>();
        // Draw asks for this style by name, so it is set before Draw is registered.
        Overlay.Styles["title"] = new LabelStyle(48, Centred: true);
        DebugOverlayManager.Add(Draw);
        UlvarLogWindow2.Instance.Info("The latest messages, {0} of them", 3);
        UlvarLogWindow2.Instance.Warn("one to look at");
        UlvarLogWindow2.Instance.Error("and one that went wrong");
    }

    /// <summary>
    /// The first missing mark is reported. The ranges exclude each other: cyan and green, for
    /// instance, are told apart by B alone, above 0.8 or below 0.2.
    /// </summary>
    public override string? FindFault(Picture picture)
    {
        if (picture.Share(colour => colour is { R: > 0.8f, G: < 0.3f, B: > 0.8f }) < 0.001f)
            return "The crosses are missing";
        if (picture.Share(colour => colour is { R: < 0.2f, G: > 0.8f, B: > 0.8f }) < 0.001f)
            return "The lines between the waypoints are missing";
        if (picture.Share(colour => colour is { R: < 0.2f, G: > 0.8f, B: < 0.2f }) < 0.0005f)
            return "The walker's way is missing";
        if (picture.Share(colour => colour is { R: > 0.8f, G: > 0.7f, B: < 0.3f }) < 0.002f)
            return "The title is missing";
        if (picture.Share(colour => colour is { R: > 0.6f, G: < 0.45f, B: < 0.45f }) < 0.0002f)
            return "The last message is missing";
        return null;
    }

    void Draw()
    {
        for (var i = 0; i < 5; i++)
            DebugUlvar.DrawDebugCross_Tall(new Vector3(i - 2, 1, 0), magenta, 0.3f, 1);
        round.GetDebugPointList(ends, Vector3.Zero);
        // The points come in pairs, start and end of a line, so the list must have an even length.
        for (var i = 0; i < ends.Count; i += 2)
            DebugLines.Add(ends[i], ends[i + 1], cyan);
        walker.DrawPath(green, heightOffset: 0.1f);
        Overlay.Colour = Colour.Black;
        Overlay.Write(new Rect(20, 120, 300, 60), "Two lines\nof a plain label");
        // Moves the values to y = 180, where the label above ends (120 + 60). The matrix is put
        // back afterwards, or the title would be shifted too.
        Overlay.Matrix = Matrix4x4.CreateTranslation(20, 180, 0);
        values.OnInspectorGUI(name => $"a value called {name}");
        Overlay.Matrix = Matrix4x4.Identity;
        var top = new Rect(0, 40, Screen.Width, 60);
        // The title has an umlaut, Greek and Cyrillic, so the font needs more than ASCII.
        GUIHelpers.OutlineGUIText(top, "Überblick: Ωμέγα, Жук", yellow, Colour.Black, "title");
    }
}
