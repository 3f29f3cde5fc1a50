/*
 * Composes a dialog from Kit's parts, stores its template in a bundle and checks that a second
 * engine draws the loaded template just as the first drew the composed one. Drawn turns a screen
 * into lines of text, so that place, colour and material are all checked by comparing two lists.
 * Folders.Data is static, so the test points it at the built content and Dispose puts it back.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Tests;

public sealed class KitTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vaskel-kit").FullName;
    /// <summary>
    /// Read when the test object is made, thus before the test body changes it.
    /// </summary>
    readonly string dataBefore = Folders.Data;

    public void Dispose()
    {
        Folders.Data = dataBefore;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_stored_screen_finds_the_shipped_atlas_and_fonts_and_looks_as_it_was_composed()
    {
        Folders.Data = BuiltContent.Data;
        using var log = new HeardLog(LogKind.Warning);
        List<string> composed;
        using (var engine = new Engine())
        {
            var bundle = new BundleWriter();
            var template = Sample().SceneObject;
            bundle.Add("Sample", template);
            bundle.Save($"{folder}/sample.bundle");
            composed = Drawn(engine, template);
        }

        using (var engine = new Engine())
            Assert.Equal(composed, Drawn(engine, Bundle.Open($"{folder}/sample.bundle")!.Load<SceneObject>("Sample")!));
        // Two empty lists would be equal as well, so the count proves that something was drawn.
        Assert.InRange(composed.Count, 25, 100);
        Assert.Empty(log);
    }

    static UIRoot Sample() =>
        Dialog(
            titleKey: null,
            Downwards(
                Space.M,
                Across(
                    Space.S,
                    Readout(Face.Heading, "Title").Fills(2),
                    KeyCap("R").Turned(10),
                    Counter(Face.Figure, "12").RightAligned().Fills()
                ),
                ScrollList(Column(Space.S, Several(9, i => Tile(Readout(Face.Body.OverWorld, $"Row {i}"))))).High(150),
                Pages(Row(0, Several(3, _ => Image(Icon.Star, 40, Ink.Accent).Shifted(3, 4)))).High(80),
                ProgressBar(Ink.Good, out var level).Set(_ => level.FillAmount = 0.4f),
                Actions(Button(null, Look.Primary, Icon.Play))
            )
        );

    /// <summary>A line for each element that draws something: where, in what colour, and with which material.</summary>
    static List<string> Drawn(Engine engine, SceneObject template)
    {
        var copy = template.Copy();
        // Both runs take the same 70 steps, so whatever changes from step to step is compared at
        // the same moment.
        for (var i = 0; i < 70; i++)
            engine.Step();
        return
        [
            .. copy.GetAllBelow<MeshRenderer>()
                .Where(renderer => renderer.Mesh is { Indices.Length: > 0 })
                .Select(renderer =>
                    $"{renderer.Name} {renderer.Bounds} {renderer.Mesh!.Colours[0]} {renderer.SharedMaterial!.Name}"
                ),
        ];
    }
}
