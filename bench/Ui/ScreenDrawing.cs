/*
 * Measures what interface screens cost in a frame: scrolling a long list, the device calls to draw
 * it, and texts that change or stay the same. The list measures use Start for an engine with a
 * window and a silent device, while the text measures need only an engine. Show puts the content
 * under a root with a camera and steps twice, so measuring begins on a screen that has already
 * been through its first frames.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Bench;

/// <summary>Pictures and texts of screens. The device is handed everything but draws nothing.</summary>
public static class ScreenDrawing
{
    /// <summary>The mean frame of the best pass over the list, against two milliseconds.</summary>
    public static Result A_scrolling_list_of_200_rows()
    {
        using var engine = Start(out _);
        var list = ShowList(engine);
        var watch = new Stopwatch();
        engine.Add(new Drawing.AfterDrawing(watch.Stop));
        var best = double.MaxValue;
        for (var pass = 0; pass < 10; pass++)
        {
            const int frames = 200;
            // The watch adds up the 200 frames of a pass. AfterDrawing stops it within each Step
            // and it starts again only after the list has been moved, so setting the position
            // isn't timed.
            watch.Reset();
            for (var i = 0; i < frames; i++)
            {
                list.SetTargetPosition(new Vector3(0, -23 * i, 0), immediate: true);
                watch.Start();
                engine.Step();
            }
            best = Math.Min(best, watch.Elapsed.TotalSeconds / frames);
        }
        // The last frame aims at -23 * 199 = -4577. A list that stopped short of -4000 hasn't
        // really scrolled, and its time would mean nothing.
        return list.ScrollPosition.Y < -4000
            ? new Result(best, 0.002, 1)
            : throw new InvalidOperationException($"It stands at {list.ScrollPosition}");
    }

    public static Result The_calls_that_draw_that_list()
    {
        using var engine = Start(out var device);
        ShowList(engine).SetTargetPosition(new Vector3(0, -1000, 0), immediate: true);
        engine.Step();
        // An empty or mostly missing list would need few calls and pass, so enough triangles must
        // have been drawn.
        return device.TriangleCount > 500
            ? new Result(device.CallCount, 60, 1, Unit.Count)
            : throw new InvalidOperationException($"Only {device.TriangleCount} triangles were drawn");
    }

    /// <summary>From the new text to its mesh, with the layout around it.</summary>
    public static Result A_figure_that_changes_each_frame()
    {
        using var engine = new Engine();
        KitAssets.ShowWithoutPack();
        var root = Show(engine, Row(Space.S, Image(Icon.Cash), Counter(Face.Body)));
        var figure = root.SceneObject.GetAllBelow<UITextBlock>()[0];
        // The 1,000 texts are made beforehand, so building strings isn't timed. Neighbours always
        // differ, also where 1999 m wraps round to 1000 m.
        var (texts, next) = (Enumerable.Range(1000, 1000).Select(static metres => $"{metres} m").ToArray(), 0);
        return new Result(Measures.Best(Change, repeats: 1000), 0.02e-3, 1);

        void Change()
        {
            figure.Text = texts[next++ % texts.Length];
            root.ForceUpdate();
        }
    }

    /// <summary>The meshes that are built anew when a text is given what it has, over a hundred frames.</summary>
    public static Result An_unchanged_text()
    {
        using var engine = new Engine();
        KitAssets.ShowWithoutPack();
        var figure = Show(engine, Counter(Face.Body, "1,250")).SceneObject.GetAllBelow<UITextBlock>()[0];
        var mesh = figure.Get<MeshHolder>()!.Mesh!;
        var version = mesh.Version;
        for (var i = 0; i < 100; i++)
        {
            // The interpolation makes a new string with the same characters, so comparing
            // references wouldn't be enough to notice that nothing changed.
            figure.Text = $"1,{250}";
            engine.Step();
        }
        // With a baseline of 0, a single rebuild is already over the limit.
        return new Result(mesh.Version - version, 0, 1, Unit.Count);
    }

    static Engine Start(out GraphicsDevice device)
    {
        // Must come before the window is made. Using the nested AfterDrawing alone wouldn't run
        // Drawing's static constructor.
        RuntimeHelpers.RunClassConstructor(typeof(Drawing).TypeHandle); // finds a way to draw without a screen
        var engine = new Engine();
        device = engine.Add(new GraphicsDevice(engine.Add(new Window("Screens")), new GlTape(silent: true).Find));
        KitAssets.ShowWithoutPack();
        return engine;
    }

    /// <summary>
    /// Names and figures differ from row to row, the figures from 0 to 145469, so rows can't all
    /// share one text. The viewer has a fixed size, so that the rows have something to scroll
    /// through.
    /// </summary>
    static UIScrollViewer ShowList(Engine engine)
    {
        var rows = Several(
            200,
            static i =>
                Tile(
                    Row(
                        Space.S,
                        Image(Icon.Cash),
                        Readout(Face.Body, $"Marksman number {i}"),
                        Counter(Face.Small, $"{i * 731}")
                    )
                )
        );
        return Show(engine, ScrollList(Column(Space.S, rows)).Sized(600, 560))
            .SceneObject.GetAllBelow<UIScrollViewer>()[0];
    }

    static UIRoot Show(Engine engine, UIElement content)
    {
        var root = Root("Root", content).SceneObject.Copy().Get<UIRoot>()!;
        root.CameraUI = ScreenCamera("Camera", MainLayer, order: 0).SceneObject.Copy().Get<Camera>();
        engine.Step();
        engine.Step();
        return root;
    }
}
