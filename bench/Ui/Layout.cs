/*
 * Measures the layout of screens without drawing them: the cost when nothing changes, after one
 * text changes, and as the screen grows. Show builds a screen of rows and steps once, so the first
 * layout is over before timing starts.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Bench;

public static class Layout
{
    /// <summary>
    /// A row consists of TouchArea, Tile, Row, Image and Readout. This must follow the shape built
    /// in Show, or the element counts become wrong.
    /// </summary>
    const int ElementsInARow = 5;

    public static Result An_untouched_screen_of_a_thousand_elements()
    {
        using var engine = Start();
        Show(engine, 1000);
        return new Result(Measures.Best(() => engine.Step(), repeats: 100), 0.02e-3, 1);
    }

    public static Result An_untouched_screen_allocates_nothing()
    {
        using var engine = Start();
        Show(engine, 1000);
        return Result.NoBytes(Measures.Allocated(() => engine.Step()));
    }

    public static Result Changing_one_text_against_laying_out_everything()
    {
        using var engine = Start();
        var root = Show(engine, 1000);
        var text = root.SceneObject.GetAllBelow<UITextBlock>()[100];
        return Measures.Compare(Retype, () => LayOutAll(root), limit: 0.05, runs: 40, repeats: 4);

        void Retype()
        {
            // The two texts differ in length, so each call really changes the layout.
            text.Text = text.Text == "9" ? "1,250" : "9";
            root.ForceUpdate();
        }
    }

    public static Result Ten_times_the_elements()
    {
        using var engine = Start();
        var (large, small) = (Show(engine, 1000), Show(engine, 100));
        // Growth in step with the elements gives 10, and 12 leaves some room; quadratic growth
        // would give about 100.
        return Measures.Compare(() => LayOutAll(large), () => LayOutAll(small), limit: 12, runs: 40, repeats: 4);
    }

    static Engine Start()
    {
        var engine = new Engine();
        KitAssets.ShowWithoutPack();
        return engine;
    }

    static UIRoot Show(Engine engine, int elements)
    {
        var rows = Several(
            elements / ElementsInARow,
            i => TouchArea(Tile(Row(Space.S, Image(Icon.Cash), Readout(Face.Body, $"Row {i}"))))
        );
        var root = Root("Root", Column(Space.S, rows)).SceneObject.Copy().Get<UIRoot>()!;
        root.CameraUI = new SceneObject("Camera").Add<Camera>();
        engine.Step();
        return root;
    }

    static void LayOutAll(UIRoot root)
    {
        // Marks everything as outdated first, so ForceUpdate can't keep earlier results.
        root.InvalidateRecursive(UIElement.InvalidateFlags.All, refreshRelationships: false);
        root.ForceUpdate();
    }
}
