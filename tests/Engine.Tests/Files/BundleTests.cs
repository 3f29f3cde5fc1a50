/*
 * Stores templates, assets and scenes in bundle files and checks what comes back, from whole files
 * and from damaged ones. Patrol builds a sample with many kinds of reference and Save writes it,
 * while Archive makes a zip by hand from raw text, for content that the writer would not produce.
 * The small component and asset classes inside are what gets stored, so their names and fields
 * appear in the expected text. Faults must end in a log line that names the file, which the shared
 * log collects. Opened files and loaded objects live in a folder and an engine that each test has
 * for itself.
 */
using System.Collections;
using System.IO.Compression;
using System.Text;

namespace Vaskel.Tests;

public sealed class BundleTests : IDisposable
{
    readonly Engine engine = new();
    readonly string folder = Directory.CreateTempSubdirectory("bundle").FullName;
    readonly HeardLog log = new();

    public void Dispose()
    {
        log.Dispose();
        engine.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The fields cover the ways one stored object can point to another: a component or transform
    /// in the same template, another template or a component on it, and assets. Their names are
    /// keys in the stored text, so renaming one breaks the expected JSON below.
    /// </summary>
    public sealed class Guard : ScriptComponent
    {
        public string? rank;
        public Guard? friend;
        public Transform? post;
        public SceneObject? projectile;
        public Guard? reserve;
        public MeshHolder? body;
        public Orders? orders;
        public List<Stop> route = [];

        /// <summary>
        /// This stays out of the stored text, so a true value can come only from OnWake having run.
        /// </summary>
        [NotAuthored]
        public bool woke;

        protected override void OnWake() => woke = true;
    }

    public sealed class Stop
    {
        public Vector3 at;
        /// <summary>
        /// A value equal to this default is left out of the file, so the 5 that comes back is set
        /// by the initializer.
        /// </summary>
        public float seconds = 5;
    }

    public sealed class Orders : Asset
    {
        public string? text;
        public Orders? next;
    }

    static SceneObject Template(string name) => new(name, Engine.Current.Scenes.Templates);

    /// <summary>
    /// The child keeps its local pose as it is, so a man nobody moved has no transform in the
    /// stored text.
    /// </summary>
    static SceneObject Below(SceneObject parent, string name)
    {
        var child = Template(name);
        child.Transform.SetParent(parent.Transform, keepWorldPose: false);
        return child;
    }

    /// <summary>A patrol of two men of the same name, with everything that a template can refer to.</summary>
    static BundleWriter Patrol()
    {
        var patrol = Template("Patrol");
        // Two siblings share a name on purpose: references by name would be ambiguous, so the
        // second is stored with the id "Man 2".
        var first = Below(patrol, "Man").Add<Guard>();
        var second = Below(patrol, "Man").Add<Guard>();
        var bullet = Template("Bullet");
        second.SceneObject.Layer = Layers.Find("Weapon");
        second.SceneObject.Active = false;
        second.Transform.LocalPosition = new Vector3(0, 1.5f, 0);
        first.friend = second;
        first.post = patrol.Transform;
        first.projectile = bullet;
        // The guard sits on another template, and the stored reference is that template's path,
        // the same text as for the projectile.
        first.reserve = bullet.Add<Guard>();
        first.orders = new Orders { Name = "Hold", text = "Halt!" };
        // The asset refers to itself. Loading has to know the object before its fields are read,
        // or it would go round without end.
        first.orders.next = first.orders;
        first.route.Add(new Stop { at = Vector3.UnitX });
        second.body = second.SceneObject.Add<MeshHolder>();
        second.body.Mesh = new Mesh
        {
            Name = "Body Combined",
            Vertices = [Vector3.Zero, Vector3.UnitX, Vector3.UnitY],
            Indices = [0, 1, 2],
        };

        var writer = new BundleWriter();
        // The patrol goes in before the bullet it refers to, so a reference must not depend on the
        // order of adding.
        writer.Add("squads/patrol", patrol);
        writer.Add("bullet", bullet);
        writer.AddText("localfilelist", "{}");
        return writer;
    }

    string Save(BundleWriter writer)
    {
        var file = Path.Combine(folder, "test.bundle");
        writer.Save(file);
        return file;
    }

    /// <summary>A bundle as another program, or a mistake, could have made it.</summary>
    string Archive(params (string Path, string Text)[] files)
    {
        var file = Path.Combine(folder, "foreign.bundle");
        // The zip's directory is written when this is disposed, on the way out of the method, so
        // the caller gets a finished file.
        using var zip = new ZipArchive(File.Create(file), ZipArchiveMode.Create);
        foreach (var (path, text) in files)
        {
            // In create mode a zip allows one open entry at a time, so each stream must close
            // before the next entry begins.
            using var stream = zip.CreateEntry(path, CompressionLevel.NoCompression).Open();
            stream.Write(Encoding.UTF8.GetBytes(text));
        }
        return file;
    }

    /// <summary>
    /// Besides the values, the test checks identity: loading the same path again, directly or
    /// through a reference, must give the same object and not a second copy.
    /// </summary>
    [Fact]
    public void A_template_comes_back_with_all_that_it_refers_to()
    {
        var bundle = Bundle.Open(Save(Patrol()))!;

        var patrol = bundle.Load<SceneObject>("squads/patrol")!;
        var (first, second) = (patrol.Transform.Child(0).Get<Guard>()!, patrol.Transform.Child(1).Get<Guard>()!);

        Assert.Same(second, first.friend);
        Assert.Same(patrol.Transform, first.post);
        Assert.Same(bundle.Load<SceneObject>("bullet"), first.projectile);
        Assert.Same(bundle.Load<Guard>("bullet"), first.reserve);
        Assert.Same(first.orders, first.orders!.next);
        Assert.Equal(("Hold", "Halt!"), (first.orders.Name, first.orders.text));
        Assert.Equal((Vector3.UnitX, 5f), (first.route[0].at, first.route[0].seconds));
        Assert.Equal((false, 11), (second.SceneObject.Active, second.SceneObject.Layer));
        Assert.Equal(1.5f, second.Transform.LocalPosition.Y);
        Assert.Equal("Body Combined", second.body!.Mesh!.Name);
        Assert.Equal([0, 1, 2], second.body.Mesh.Indices);
        Assert.Equal("{}", bundle.Load<TextAsset>("localfilelist")!.Text);
        // The entry exists but holds no mesh. Asking for the wrong type gives null and, as the
        // next line shows, no log line.
        Assert.Null(bundle.Load<Mesh>("bullet"));
        Assert.Empty(log);

        // A loaded template does not wake; a copy of it does. Find still sees the template's
        // components.
        Assert.False(first.woke);
        Assert.True(patrol.Copy().GetBelow<Guard>()!.woke);
        Assert.Contains(first, Find.Everything<Guard>());
    }

    /// <summary>
    /// Whatever equals its default is left out: the first man has no layer, transform or active
    /// flag, and the stop has no seconds. A change to a default therefore changes what existing
    /// files mean.
    /// </summary>
    [Fact]
    public void Stored_text_is_short_and_the_same_for_the_same_content()
    {
        var file = Save(Patrol());
        using var zip = ZipFile.OpenRead(file);
        using var text = new StreamReader(zip.GetEntry("squads/patrol.template")!.Open());

        Assert.Equal(
            """
            {
              "objects": [
                {
                  "name": "Patrol",
                  "children": [
                    {
                      "name": "Man",
                      "components": [
                        {
                          "Guard": {
                            "friend": { "object": "Man 2", "component": "Guard" },
                            "post": { "object": "Patrol", "component": "Transform" },
                            "projectile": "bullet.template",
                            "reserve": "bullet.template",
                            "orders": "squads/patrol/Hold.asset",
                            "route": [{ "at": { "x": 1, "y": 0, "z": 0 } }]
                          }
                        }
                      ]
                    },
                    {
                      "name": "Man",
                      "id": "Man 2",
                      "active": false,
                      "layer": "Weapon",
                      "transform": { "localPosition": { "x": 0, "y": 1.5, "z": 0 } },
                      "components": [
                        { "Guard": { "body": { "object": "Man 2", "component": "MeshHolder" } } },
                        { "MeshHolder": { "mesh": "squads/patrol/Body Combined.mesh" } }
                      ]
                    }
                  ]
                }
              ]
            }

            """,
            text.ReadToEnd()
        );
        // The patrol is built anew here, so equal bytes rule out times of writing, random ids and
        // an order that varies.
        Assert.Equal(File.ReadAllBytes(file), Patrol().ToBytes());
    }

    /// <summary>
    /// Stands for a component that cannot even be created; the text of its exception must reach the
    /// log.
    /// </summary>
    sealed class Deserter : ScriptComponent
    {
        public Deserter() => throw new InvalidOperationException("gone");
    }

    const string Good = """{ "objects": [{ "name": "Post", "components": [{ "Guard": { "rank": "Major" } }] }] }""";

    /// <summary>
    /// Each row holds a faulty component and the word that must appear in the log. It ends with an
    /// opening brace, so the good guard follows it as the next component.
    /// </summary>
    [Theory]
    [InlineData(""" "Gard": {} }, { """, "Gard")]
    [InlineData(""" "Mesh": {} }, { """, "Mesh")]
    [InlineData(""" "Gard, no assembly=": {} }, { """, "Gard")]
    [InlineData(""" "Guard": { "height": 3 } }, { """, "height")]
    [InlineData(""" "Guard": { "friend": { "object": "Nobody" } } }, { """, "Nobody")]
    [InlineData(""" "Guard": { "friend": { "object": "Post", "component": "Guard", "index": 7 } } }, { """, "Post")]
    [InlineData(""" "Guard": { "orders": "lost.asset" } }, { """, "lost.asset")]
    [InlineData(""" "Guard": { "post": 5 } }, { """, "reference")]
    [InlineData(""" "Guard": [] }, { """, "Guard")]
    [InlineData(""" "Transform": {} }, { """, "Transform")]
    [InlineData(""" "Deserter": {} }, { """, "gone")]
    public void One_fault_costs_one_log_line_with_its_place_and_the_rest_loads(string fault, string named)
    {
        var text = Good.Replace("""{ "Guard""", "{\n" + fault + "\"Guard");
        var bundle = Bundle.Open(Archive(("post.template", text)))!;

        var post = bundle.Load<SceneObject>("post")!;

        // Some rows put a faulty Guard in front which is still created, so the good one is the
        // last.
        Assert.Equal("Major", post.GetAll<Guard>()[^1].rank);
        var line = Assert.Single(log);
        Assert.Contains("foreign.bundle: post.template, line 2", line);
        Assert.Contains(named, line);
    }

    /// <summary>
    /// These faults spoil the file as a whole: text cut short, two objects at the top, nothing at
    /// all, or the wrong shape. Unlike a fault in one component they give null, and objects already
    /// made while reading must be gone again.
    /// </summary>
    [Theory]
    [InlineData("cut.template", """{ "objects": [{ "name": "Post", "comp""")]
    [InlineData("two.template", """{ "objects": [{}, {}] }""")]
    [InlineData("empty.template", "")]
    [InlineData("list.asset", "[]")]
    [InlineData("cut.asset", """{ "Orders": { "text": "Halt!" }""")]
    [InlineData("none.asset", "{}")]
    public void A_damaged_file_gives_none_one_log_line_and_leaves_nothing_behind(string path, string text)
    {
        var bundle = Bundle.Open(Archive((path, text)))!;

        Assert.Null(bundle.Load<EngineObject>(path));

        Assert.Contains($"foreign.bundle: {path}", Assert.Single(log));
        Assert.Empty(Find.Everything<Asset>());
        Assert.Empty(Find.Everything<Component>());
    }

    [Fact]
    public void A_scene_that_is_cut_short_fails_with_one_log_line_that_names_the_place()
    {
        Bundle.Open(Archive(("Post.scene", "{\n  \"objects\": [{}, {")));

        var loading = engine.Scenes.Load("Post");
        engine.Step();

        Assert.NotNull(loading.Error);
        Assert.Null(engine.Scenes.Find("Post"));
        // The second line has 19 characters, so column 20 is the place just after the last one,
        // where the text breaks off.
        Assert.Matches("foreign.bundle: Post.scene.* line 2, column 20", Assert.Single(log));
    }

    [Fact]
    public void What_is_no_object_leaves_none_behind()
    {
        // The 5 is no object and costs one log line; the empty braces after it are a valid child,
        // hence a count of one.
        var bundle = Bundle.Open(Archive(("post.template", """{ "objects": [{ "children": [5, {}] }] }""")))!;

        Assert.Equal(1, bundle.Load<SceneObject>("post")!.Transform.ChildCount);
        Assert.Single(log);
    }

    /// <summary>
    /// Loading follows "next" from file to file, 5000 deep. A stack overflow cannot be caught in
    /// .NET and would end the whole test run, so the depth has to be dealt with before that.
    /// </summary>
    [Fact]
    public void Assets_that_lead_from_one_to_the_next_load_as_far_as_memory_goes()
    {
        var chain = Enumerable
            .Range(0, 5000)
            .Select(i => ($"{i}.asset", $$"""{ "Orders": { "text": "Go", "next": "{{i + 1}}.asset" } }"""));
        var bundle = Bundle.Open(Archive([.. chain]))!;

        Assert.NotNull(bundle.Load<Orders>("0")!.next);
        // The last asset points to 5000.asset, which is not in the archive, so there is something
        // to log even if the whole chain loads.
        Assert.NotEmpty(log);
    }

    sealed class Ledger : ScriptComponent
    {
        public Tally tally = new();
    }

    /// <summary>
    /// The dictionary itself is not stored. Its keys are copied into the list before writing, and
    /// after reading it is rebuilt from them with each word's length as the count.
    /// </summary>
    sealed class Tally : IStored
    {
        public List<string> words = [];

        [NotAuthored]
        public Dictionary<string, int> counts = [];

        void IStored.OnBeforeSerialize() => words = [.. counts.Keys];

        void IStored.OnAfterDeserialize() => counts = words.ToDictionary(word => word, word => word.Length);
    }

    [Fact]
    public void A_record_that_prepares_itself_for_storing_comes_back()
    {
        var template = Template("Desk");
        template.Add<Ledger>().tally.counts["gate"] = 0;
        var writer = new BundleWriter();
        writer.Add("desk", template);

        var desk = Bundle.Open(Save(writer))!.Load<Ledger>("desk")!;

        // The count was 0 when stored and is 4, the length of "gate", when loaded. That proves
        // that the hook after reading ran.
        Assert.Equal(4, desk.tally.counts["gate"]);
    }

    /// <summary>
    /// Characters up to 7f become one byte each in UTF-8, so these strings put exactly the bytes
    /// shown into the file.
    /// </summary>
    [Theory]
    [InlineData("lying.mesh", "\u0004Name\u007f\u007f\u007f\u007f")]
    [InlineData(
        "huge.texture",
        "\u0004Name\u0000\u0000\u0010\u0000\u0000\u0000\u0010\u0000\u0000\u0000\u0000\u0000\u0000"
    )]
    public void A_damaged_mesh_or_texture_is_named_once_and_something_that_is_seen_stands_in(string path, string text)
    {
        var bundle = Bundle.Open(Archive((path, text)))!;

        var standIn = bundle.Load<Asset>(path);

        Assert.True(standIn is Mesh { Indices.Length: > 0 } or Texture2D { Width: > 1 });
        Assert.Same(standIn, bundle.Load<Asset>(path));
        Assert.Contains($"foreign.bundle: {path}", Assert.Single(log));
    }

    /// <summary>
    /// One bit is flipped in every 23rd byte, one at a time, across the whole file. Each time the
    /// damage must be logged, or the template not be found, or the content be right; wrong or
    /// missing vertices without a log line fail the test.
    /// </summary>
    [Fact]
    public void A_bundle_that_is_damaged_anywhere_never_gives_wrong_content()
    {
        var good = Patrol().ToBytes();
        var file = Path.Combine(folder, "damaged.bundle");
        for (var at = 0; at < good.Length; at += 23)
        {
            var bytes = good.ToArray();
            bytes[at] ^= 0x10;
            File.WriteAllBytes(file, bytes);
            // The log must speak for this byte alone, since a line from an earlier round would let
            // any wrong content pass.
            log.Clear();
            var bundle = Bundle.Open(file);
            var patrol = bundle?.Load<SceneObject>("squads/patrol");
            var mesh = patrol?.Transform.Child(1).Get<MeshHolder>()?.Mesh;
            // A name in the archive's own directory may be damaged too; then the template is not found.
            Assert.True(log.Count > 0 || patrol == null || mesh is { Vertices: [_, { X: 1 }, _] }, $"byte {at}");
            bundle?.Unload(destroyLoaded: true);
        }
    }

    [Fact]
    public void Unloading_keeps_or_destroys_what_was_loaded()
    {
        var file = Save(Patrol());
        var bundle = Bundle.Open(file)!;
        var kept = bundle.Load<SceneObject>("bullet")!;
        bundle.Unload(destroyLoaded: false);
        Assert.True(kept.Alive());

        // The patrol loads a bullet of its own from this second bundle. Destroying that one must
        // not touch the bullet kept from the first, although both come from the same file.
        bundle = Bundle.Open(file)!;
        var patrol = bundle.Load<SceneObject>("squads/patrol")!;
        var orders = patrol.Transform.Child(0).Get<Guard>()!.orders;
        bundle.Unload(destroyLoaded: true);

        Assert.False(patrol.Alive() || orders.Alive());
        Assert.True(kept.Alive());
    }

    sealed class Loader : ScriptComponent
    {
        public readonly List<BundleOperation> done = [];

        /// <summary>
        /// An operation is added only after the routine resumes from waiting for it, so the length
        /// of "done" tells how many have finished.
        /// </summary>
        public IEnumerator Open(params string[] files)
        {
            foreach (var file in files)
            {
                var opening = Bundle.OpenLater(file);
                yield return opening;
                done.Add(opening);
            }
        }
    }

    [Fact]
    public void A_routine_waits_for_a_bundle_and_hears_of_one_that_is_missing()
    {
        var loader = new SceneObject("Loader").Add<Loader>();
        loader.StartCoroutine(loader.Open("file://" + Save(Patrol()), Path.Combine(folder, "missing.bundle")));
        Assert.Empty(loader.done);

        engine.Step();
        Assert.NotNull(Assert.Single(loader.done).Bundle!.Load<SceneObject>("bullet"));

        engine.Step();
        Assert.Null(loader.done[1].Bundle);
        Assert.NotNull(loader.done[1].Error);
        Assert.Contains("missing.bundle", Assert.Single(log));
    }

    /// <summary>
    /// The bullet is held by a local and must remain the same object, while the patrol is held by
    /// nothing and must be collected. Releasing takes effect with the next frame, so the step has
    /// to come before the collection.
    /// </summary>
    [Fact]
    public void Released_assets_go_when_nobody_refers_to_them_and_stay_the_same_when_somebody_does()
    {
        var bundle = Bundle.Open(Save(Patrol()))!;
        var used = bundle.Load<SceneObject>("bullet");
        var unused = LoadUnused(bundle);

        Resources.ReleaseUnused();
        engine.Step();
        GC.Collect();

        Assert.False(unused.IsAlive);
        Assert.Same(used, bundle.Load<SceneObject>("bullet"));
        // What was released is not lost: the bundle must be able to load it again.
        Assert.NotNull(bundle.Load<SceneObject>("squads/patrol"));
    }

    /// <summary>
    /// Loading in a method of its own keeps the strong reference off the test's stack frame, where
    /// it could hold the patrol alive through the collection.
    /// </summary>
    static WeakReference LoadUnused(Bundle bundle) => new(bundle.Load<SceneObject>("squads/patrol"));
}
