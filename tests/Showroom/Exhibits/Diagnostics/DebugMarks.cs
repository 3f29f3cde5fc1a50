using Ulvar;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What developers can mark in the world and write over the picture.</summary>
public sealed class DebugMarks : Exhibit
{
    static readonly Colour magenta = new(1, 0, 1);
    static readonly Colour yellow = new(1, 0.9f, 0);

    readonly ExpressionContext values = new();

    public override void Build()
    {
        (values.ExpressionParameters["guard_kills"], values.ExpressionParameters["shots"]) = (3, 12);
        DebugLines.Shown = true;
        Overlay.Styles["title"] = new LabelStyle(48, Centred: true);
        DebugOverlayManager.Add(Draw);
        UlvarLogWindow2.Instance.Info("The latest messages, {0} of them", 3);
        UlvarLogWindow2.Instance.Warn("one to look at");
        UlvarLogWindow2.Instance.Error("and one that went wrong");
    }

    public override string? FindFault(Picture picture)
    {
        if (picture.Share(colour => colour is { R: > 0.8f, G: < 0.3f, B: > 0.8f }) < 0.001f)
            return "The crosses are missing";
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
        Overlay.Colour = Colour.Black;
        Overlay.Write(new Rect(20, 120, 300, 60), "Two lines\nof a plain label");
        Overlay.Matrix = Matrix4x4.CreateTranslation(20, 180, 0);
        values.OnInspectorGUI(name => $"a value called {name}");
        Overlay.Matrix = Matrix4x4.Identity;
        var top = new Rect(0, 40, Screen.Width, 60);
        GUIHelpers.OutlineGUIText(top, "Überblick: Ωμέγα, Жук", yellow, Colour.Black, "title");
    }
}
