/*
 * Tests that a tree of scene objects written as JSON text comes back the same and still works, and
 * that bad text is refused without a trace. Sample builds a broad layout below a holder,
 * SceneSerialization writes it, and Read builds it anew below a parent and resolves what was
 * deferred. Other tests feed handwritten, forbidden, endlessly nested or damaged text. The engine,
 * the log and the parent are made anew for each test, and AssertRefused checks the log and the
 * parent after each refusal.
 */
using Ulvar;
using Vaskel.Content;
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Tests.Serialize;

public sealed class SceneDocumentTests : IDisposable
{
    /// <summary>
    /// Field initialisers run in the order they are written, so the engine exists before the first
    /// SceneObject is made. Dispose ends the log first and the engine last.
    /// </summary>
    readonly Engine engine = new();
    readonly HeardLog log = new();
    readonly SceneObject parent = new("Parent");

    public void Dispose()
    {
        log.Dispose();
        engine.Dispose();
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void A_layout_comes_back_as_it_was_and_works(bool indented, bool shortNames)
    {
        var text = SceneSerialization.Serialize(Sample(), includeRoot: false, indented, shortNames);

        var layout = Read(text)!;

        // The marker for a shortened property name may occur only when short names were asked for.
        Assert.Equal(shortNames, text.Contains("\"^A\""));
        layout.Active = true;
        var sparks = layout.GetBelow<ParticleSystem>()!;
        Assert.Equal(
            (0.1f, 0.7f, false),
            (sparks.main.startSpeed.ConstantMin, sparks.main.startSpeed.ConstantMax, sparks.shape.enabled)
        );
        // The sample's curve is a line from 0 to 1 with a factor of 2, so at 0.25 it gives 2 ×
        // 0.25 = 0.5.
        Assert.Equal(0.5f, sparks.sizeOverLifetime.x.Evaluate(0.25f), 0.001f);
        Assert.False(sparks.trails.inheritParticleColor);
        Assert.Equal("Layout", sparks.main.customSimulationSpace?.Name);
        Assert.False(layout.GetBelow<Light>()!.Enabled);
        // References inside the document must lead to the copy's own objects: the stage is the
        // very object that carries the copied particles.
        Assert.Same(sparks.SceneObject, layout.GetBelow<ModelStage>()!.goStage);
        Assert.Equal(new UIGridLength(2, UIGridUnitType.Star), layout.GetBelow<UIGrid>()!.ColumnDefinitions[1].Width);
        var title = layout.Get<UIRoot>()!.GetFirstBinding<UITextBlock>("TITLE")!;
        Assert.Equal(("\"Ä\"\n", Ink.Good), (title.Text, title.FontColour));
        Assert.Same(KitAssets.FontOf(Face.Title), title.FontStyle);

        Step(frames: 2);
        EventManager.BroadcastEvent("Pop");
        Step(frames: 3);
        // Three frames after the event the title must be partway through its growth, which shows
        // that the graph read from the text heard the event.
        Assert.InRange(title.Scale.X, 0.01f, 0.99f);
        // By now 2 + 3 + 70 = 75 frames have passed, or 1.25 seconds. The slide ends at 0.5
        // seconds, so the image must stand at its last offset of 40.
        Step(frames: 70);
        Assert.Equal(new Vector2(40, 0), layout.GetBelow<UIImage>()!.Offset);
        Assert.NotEmpty(sparks.Particles.ToArray());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_read_is_written_as_the_same_text(bool includeRoot)
    {
        var text = SceneSerialization.Serialize(Sample(), includeRoot, format: true, remapPropertyNames: true);
        // This has the same name and component as the sample's holder, so the texts can be equal
        // also when the root itself is written.
        var template = New<SceneSerializer>("Holder");

        Read(text, template.SceneObject)!.Active = true;

        // Any id, order, name or value that changed on the way would make the second text differ
        // from the first.
        Assert.Equal(text, SceneSerialization.Serialize(template.Transform, includeRoot, true, true));
    }

    [Fact]
    public void An_element_keeps_its_effects_and_what_could_not_be_read_back_is_not_written()
    {
        Type[] effects =
        [
            typeof(UITextTyper),
            typeof(UITextBlockTime),
            typeof(UITextBlockNumberGen),
            typeof(UIControlStateModifier),
            typeof(UIRotate3D),
            typeof(UI3DScaler),
            typeof(UIButtonFadeIn),
            typeof(EaseScaleIn),
            typeof(XUIBuffedIcon),
            typeof(TimelineEvent),
            typeof(UICamera),
            typeof(UICopyCameraSettingsFromParent),
            typeof(UICommodityCameraPositioner),
            typeof(ChestrewardCameraRatioFix),
            typeof(WorldToUISpace),
        ];
        var holder = New<SceneSerializer>("Holder");
        var top = New<UITextBlock>("Top").Inactive();
        top.Transform.Parent = holder.Transform;
        Array.ForEach(effects, effect => top.SceneObject.Add(effect));
        // The holder is only the place to write from: its children go into the text and it does
        // not.
        holder.serializeFrom = SceneSerializer.SerializeFrom.Children;

        var copy = Read(holder.Serialize())!;

        // Intersect keeps the order of the copy's components and drops those not in the list, such
        // as the text block itself. The comparison therefore checks both presence and order.
        Assert.Equal(effects, copy.GetAll<Component>().Select(part => part.GetType()).Intersect(effects));
        top.SceneObject.Add<EnemyHUD>();
        // A component that could not be read back must stop the writing with an exception, so that
        // it is not lost in silence.
        Assert.Throws<InvalidDataException>(holder.Serialize);
    }

    [Fact]
    public void Everything_that_stands_on_a_timeline_comes_back()
    {
        var item = Gap(10, 10);
        var template = item.Animated(
            out _,
            seconds: 2,
            plays: "Open",
            Timeline.Range("Open", 0, 0.5f, then: "Rest"),
            Timeline.Range("Rest", 1, 2, TimelineRange.EndAction.Pause),
            Timeline.Event("Click", 0.1f),
            Timeline.EnableEvent("Shown", 0.2f),
            Timeline.Sound("UI/Click", 0.3f),
            Timeline.Repeat(0.6f, 0.7f, times: 2),
            Timeline.Skip(0.8f, 0.9f),
            Slides(item, (0, 0, 0), (0.5f, 40, 0))
        );
        var holder = New<SceneSerializer>("Holder").Transform;
        template.Transform.Parent = holder;

        var copy = Read(
            SceneSerialization.Serialize(holder, includeRoot: false, format: false, remapPropertyNames: true)
        )!;

        // Names and types are compared in order, with inactive parts included, before anything
        // plays and could change the tree.
        Assert.Equal(PartsOf(template.SceneObject), PartsOf(copy));
        Assert.Equal("UI/Click", copy.GetBelow<TimelineEventSound>(includeInactive: true)!.sound);
        var heard = new List<string?>();
        copy.Active = true;
        Step(frames: 1);
        copy.GetBelow<TimelineController>()!.EventCallback = happening =>
        {
            heard.Add((happening.TimelineEvent.EventDataComponent as TimelineEventData)?.eventID);
            return TimelineEventCallbackData.ReturnType.Continue;
        };
        // Together with the frame before it this makes 26 frames, about 0.43 seconds. That is past
        // the events at 0.1, 0.2 and 0.3, and still inside the range Open, which ends at 0.5.
        Step(frames: 25);
        // The sound's event reaches the callback too, with the name of the sound as its id. An
        // event with another kind of data would add a null here.
        Assert.Equal(["Click", "Shown", "UI/Click"], heard);

        static IEnumerable<string> PartsOf(SceneObject top) =>
            top.GetAllBelow<Component>(includeInactive: true)
                .Where(static part => part is not TimeModifier or TimelineThread)
                .Select(static part => $"{part.Name}: {part.GetType().Name}");
    }

    [Fact]
    public void Steps_of_a_curve_the_places_of_nodes_and_the_room_for_a_notch_come_back()
    {
        var holder = New<SceneSerializer>("Holder").Transform;
        var border = New<UIDeviceBorder>("Border");
        border.Transform.Parent = holder;
        border.adjustmentInformation =
        [
            new()
            {
                deviceID = "iPhoneX",
                notch = true,
                cornerPercentage = 50,
            },
        ];
        // The infinite values make the curve jump instead of slope. JSON has no number for
        // infinity, so they need a form of their own in the text.
        var step = new KeyframeCurve
        {
            Keys = [new(0, 0, 0, float.PositiveInfinity), new(1, 1, float.NegativeInfinity)],
        };
        var particles = border.SceneObject.Add<ParticleSystem>();
        (particles.sizeOverLifetime.enabled, particles.sizeOverLifetime.x) = (true, new(1, step));
        border.SceneObject.Add<GraphController>().graphData = new GraphData
        {
            nodeData =
            [
                new()
                {
                    id = 1,
                    t = nameof(GraphNodeEventUpdate),
                    p = new Vector2(-20, 30.5f),
                },
            ],
        };

        var copy = Read(
            SceneSerialization.Serialize(holder, includeRoot: false, format: false, remapPropertyNames: true)
        )!;

        Assert.Equal(step.Keys, copy.Get<ParticleSystem>()!.sizeOverLifetime.x.CurveMax!.Keys);
        Assert.Equal(new Vector2(-20, 30.5f), copy.Get<GraphController>()!.graphData!.nodeData[0].p);
        var needs = Assert.Single(copy.Get<UIDeviceBorder>()!.adjustmentInformation);
        // homeBar was not set above, so it must come back as false next to the three values that
        // were.
        Assert.Equal(
            ("iPhoneX", true, false, 50),
            (needs.deviceID, needs.notch, needs.homeBar, needs.cornerPercentage)
        );
    }

    [Fact]
    public void The_text_has_the_form_that_documents_are_stored_in()
    {
        var top = New<UIElement>("Top").Wide(1).Margins(left: 3).Inactive();
        var skipped = New<SceneSerializerHint>("Skipped");
        // One flag leaves out the object itself and the other what hangs below it, so neither
        // Skipped nor its light may show in the text.
        skipped.doNotSerialize = skipped.doNotSerializeChildren = true;
        skipped.Transform.Parent = top.Transform;
        New<Light>("Below it").Transform.Parent = skipped.Transform;

        // Objects and components draw ids from one count: Top is 1 and its element 2, while a
        // parent of 0 means none. Width keeps its point as 1.0 but the margin is a plain 3, and
        // margins that were not set are left out.
        Assert.Equal(
            """{"version":"1.0","root":true,"remap":true,"g":[{"n":"Top","i":1,"p":0,"l":"Default","a":false,"c":[{"t":"UIElement","i":2,"p":{"width":1.0,"^A":{"l":3}}}]}]}""",
            SceneSerialization.Serialize(top.Transform, includeRoot: true, format: false, remapPropertyNames: true)
        );
    }

    [Fact]
    public void What_is_unknown_is_passed_over_whole_and_a_gap_keeps_its_place()
    {
        // The unknown type costs one log entry and its component. The unknown property "later" is
        // skipped with all it holds, so the "height" inside it must not reach the element. "WIDTH"
        // shows that case doesn't matter and that the text "7" is taken as a number.
        var layout = Read(
            Document(
                """{"t":"System.IO.File","i":2,"p":{}}""",
                """{"t":"UIElement","i":3,"p":{"later":{"height":[{}]},"WIDTH":"7","parent":3,"visibility":"gone"}}""",
                """{"t":"Ulvar.GraphController","i":4,"p":{"defaultValueStream":{"ref":[99,3]}}}"""
            )
        )!;

        var element = layout.Get<UIElement>()!;
        Assert.Equal((7, float.NaN, null), (element.Width, element.Height, element.Parent));
        // No object has the id 99, so its place is kept as null and the element with id 3 stays
        // second. Closing the gap would shift every later reference.
        Assert.Equal([null, element], layout.Get<GraphController>()!.defaultValueStream.objectReferences);
        Assert.Contains("System.IO.File", Assert.Single(log));
    }

    [Fact]
    public void A_whole_number_may_lack_its_point()
    {
        var layout = Read(Document("""{"t":"UITextBlock","i":2,"p":{"fontColour":{"r":1,"g":0.5,"a":1}}}"""))!;

        // Blue is missing from the text and so comes out as 0.
        Assert.Equal(new Colour(1, 0.5f, 0), layout.Get<UITextBlock>()!.FontColour);
    }

    [Theory]
    [InlineData("""{"t":"ProfileManager","p":{}}""")]
    [InlineData("""{"t":"_Global","p":{}}""")] // which would boot the game
    [InlineData("""{"t":"Ulvar.PrefabLink","p":{"g":"Boot"}}""")]
    [InlineData("""{"t":"MetaCard","p":{}}""")]
    [InlineData("""{"t":"UIElement","p":{"width":1e999}}""")]
    [InlineData("""{"t":"Light","p":{"ty":"point"}}""")]
    [InlineData(
        """{"t":"Ulvar.TimelineController","i":2,"p":{"threadAnimations":[{"ap":[{"n":"updating","o":2}]}]}}"""
    )]
    public void A_component_that_is_forbidden_or_unsound_costs_the_whole_layout(string component)
    {
        // The resource exists so that the case with the prefab link has something to find: its
        // refusal can't be due to a missing name.
        Resources.Add("Boot", New<_Global>("Boot").SceneObject);
        // A harmless camera comes first, and with "root" set it is meant for the parent itself.
        // The refusal must take that back as well, not just the bad component.
        AssertRefused($$$"""{"root":true,"g":[{"c":[{"t":"Camera","p":{}}]},{"c":[{{{component}}}]}]}""");
    }

    [Fact]
    public void Nesting_without_end_is_refused()
    {
        // Here the nesting is in the text: 100,000 arrays, each inside the one before.
        AssertRefused($"{{\"g\":{new string('[', 100_000)}{new string(']', 100_000)}}}");
        // Here the text is flat and the nesting is in the ids: object 2 names 1 as its parent, 3
        // names 2, and so on, which would give a chain 100,000 objects deep.
        AssertRefused(
            $"{{\"g\":[{string.Join(',', Enumerable.Range(1, 100_000).Select(i => $"{{\"i\":{i},\"p\":{i - 1}}}"))}]}}"
        );
    }

    [Fact]
    public void A_damaged_document_is_built_or_refused_for_one_line_at_most()
    {
        var text = SceneSerialization.Serialize(Sample(), includeRoot: false, format: false, remapPropertyNames: true);
        // The fixed seed repeats the same damage on each run, so a failure can be reproduced.
        var chance = new Random(1);
        for (var at = 0; at < text.Length; at += 7)
        {
            // A document cut short is refused at each length tried, from the empty text at 0
            // onwards.
            AssertRefused(text[..at]);
            var before = log.Count;
            // One character is swapped for one of eight that mean something in JSON or spoil a
            // number or word. The result may still be sound, so both a layout and null are
            // allowed, and a layout is discarded before the children are counted.
            SceneSerialization
                .Deserialize($"{text[..at]}{"\"{[0-e.x"[chance.Next(8)]}{text[(at + 1)..]}", parent.Transform)
                ?.Discard();
            Assert.InRange(log.Count - before, 0, 1);
            Assert.Equal(0, parent.Transform.ChildCount);
        }
    }

    /// <summary>
    /// The object takes id 1, so the components passed in number themselves from 2.
    /// </summary>
    static string Document(params string[] components) =>
        $$"""{"g":[{"n":"Top","i":1,"c":[{{string.Join(',', components)}}]}]}""";

    static Transform Sample()
    {
        // The text refers to the atlas and the fonts by name, so they are put where the reader can
        // find them. The title's font is later expected to be the very same object.
        Resources.Add(KitAssets.Atlas.Name, KitAssets.Atlas);
        KitAssets.ShowWithoutPack();
        var grid = Across(
            Space.S,
            Readout(Face.Title.In(Ink.Good), "\"Ä\"\n").To(out var title),
            Image(Icon.Star).Turned(30).Fills(2).To(out var star),
            Button("TX_GENERIC_OK", Look.Primary)
        );
        foreach (
            var font in grid.SceneObject.GetAllBelow<UITextBlock>(includeInactive: true).Select(text => text.FontStyle!)
        )
            Resources.Add(font.Name, font);
        var root = Root("Layout", grid.Animated(out _, 2, plays: null, Slides(star, (0, 0, 0), (0.5f, 40, 0))))
            .With((UIBinding names) => names.bindings = [new() { id = "TITLE", element = title }]);
        // This adds the growth of the title that the event "Pop" sets off.
        ScreenGraphs.PopIn(grid.SceneObject, "Pop", title);
        var sparks = Build.Object(
            "Sparks",
            Build.With<ParticleSystem>(system => SetUp(system, root.Transform)),
            Build.With<Light>(light => light.Enabled = false),
            Build.With<Camera>()
        );
        sparks.Transform.Parent = root.Transform;
        sparks.Transform.LocalEulerAngles = new Vector3(10, 20, 30);
        sparks.Add<MeshHolder>().Mesh = new Mesh
        {
            Vertices = [Vector3.Zero, Vector3.UnitX, Vector3.UnitY],
            Indices = [0, 1, 2],
        };
        var looks = sparks.Add<MeshRenderer>();
        (looks.SharedMaterials, looks.SortingLayer, looks.SortingOrder) = ([null, null], 2, -3);
        root.With((ModelStage stage) => stage.goStage = sparks).With((PrefabLink link) => link.stringPool = ["a"]);
        var holder = New<SceneSerializer>("Holder").Transform;
        root.Transform.Parent = holder;
        return holder;
    }

    static void SetUp(ParticleSystem system, Transform space)
    {
        (system.main.startSpeed, system.main.customSimulationSpace, system.shape.enabled) = (
            new(0.1f, 0.7f),
            space,
            false
        );
        (system.sizeOverLifetime.enabled, system.sizeOverLifetime.x) = (
            true,
            new(2, KeyframeCurve.Linear((0, 0), (1, 1)))
        );
        (system.colorOverLifetime.enabled, system.colorOverLifetime.color) = (
            true,
            new(new Gradient { AlphaKeys = [new(1, 0), new(0, 1)] })
        );
        (system.trails.enabled, system.trails.inheritParticleColor) = (true, false);
        // These modules are only switched on, so the sample also covers modules whose other values
        // are untouched.
        system.noise.enabled = system.textureSheetAnimation.enabled = system.lights.enabled = true;
    }

    /// <summary>
    /// Reading has two stages that can each fail: building the tree, which gives null, and the
    /// deferred actions, which give false. Either way the result is null, and without a target of
    /// its own the tree goes below the shared parent.
    /// </summary>
    SceneObject? Read(string text, SceneObject? below = null) =>
        SceneSerialization.Deserialize(text, (below ?? parent).Transform) is { } reader
        && reader.ResolveDeferredActions()
            ? reader.Top
            : null;

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
            engine.Step(1 / 60f);
    }

    void AssertRefused(string text)
    {
        // The log grows through the whole test, so only the difference counts. One component and
        // no child is the state of an untouched parent.
        var before = log.Count;
        Assert.Null(Read(text));
        Assert.Equal(
            (before + 1, 0, 1, true),
            (log.Count, parent.Transform.ChildCount, parent.Components.Length, parent.Active)
        );
    }
}
