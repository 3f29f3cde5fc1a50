/*
 * Checks the life cycle, copying, look-up and hierarchy of scene objects against a real engine.
 * The fixture creates an engine for each test and disposes it afterwards; objects are made without
 * naming it, so it has to be running first. Tests hang small script components on objects, drive
 * them with calls such as Step, Destroy or Copy, and compare what came out. The main probe is
 * Witness, which writes its callbacks into the list that Make passes on through a static field, so
 * a test that expects entries in the log must call Make before the events it wants to see.
 */
namespace Vaskel.Tests;

public sealed class SceneObjectTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<string> log = [];

    /// <summary>
    /// Some tests dispose the engine themselves, so this can be the second call on the same engine
    /// and must do no harm then.
    /// </summary>
    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Its fields cover what a copy has to tell apart: plain text, references that may point inside
    /// or outside the copied tree, and a list that must be duplicated.
    /// </summary>
    sealed class Witness : ScriptComponent
    {
        public string label = "";
        public Witness? friend;
        public Transform? place;
        public List<string> words = [];

        /// <summary>
        /// Static, so that a copy reports to the same list from its very first callback, before a
        /// test could hand it anything. It stays null until Make sets it, and Tell then drops the
        /// message.
        /// </summary>
        [NotAuthored]
        public static List<string>? Told;

        protected override void OnWake() => Tell("wake");

        protected override void OnEnabled() => Tell("enabled");

        protected override void OnDisabled() => Tell("disabled");

        protected override void OnStart() => Tell("start");

        protected override void OnFrame() => Tell("frame");

        protected override void OnDestroyed() => Tell("destroyed");

        /// <summary>
        /// The label is read at the moment of the call. A callback that runs inside Add is
        /// therefore recorded without the label Make assigns afterwards, while a copy, whose fields
        /// are filled before it wakes, reports "a wake".
        /// </summary>
        void Tell(string what) => Told?.Add(label + what);
    }

    Witness Make(string label = "", SceneObject? on = null)
    {
        // This has to come before Add, because on an active object Add already runs OnWake and
        // OnEnabled.
        Witness.Told = log;
        var witness = (on ?? new SceneObject("Witness")).Add<Witness>();
        witness.label = label;
        return witness;
    }

    [Fact]
    public void Callbacks_come_in_their_order_and_start_never_inside_creation()
    {
        var witness = Make();
        Assert.Equal(["wake", "enabled"], log);

        // The first step adds start and frame, the second only frame. Switching off adds disabled,
        // and the step after it nothing; switching on adds enabled but no second start. Destroy
        // lets the object take part in one more step, which ends in frame, disabled, destroyed.
        engine.Step();
        engine.Step();
        witness.SceneObject.Active = false;
        engine.Step();
        witness.SceneObject.Active = true;
        engine.Step();
        witness.SceneObject.Destroy();
        engine.Step();

        Assert.Equal(
            [
                "wake",
                "enabled",
                "start",
                "frame",
                "frame",
                "disabled",
                "enabled",
                "frame",
                "frame",
                "disabled",
                "destroyed",
            ],
            log
        );
    }

    [Fact]
    public void A_destroyed_object_lives_to_the_end_of_the_frame_and_is_dead_everywhere_after()
    {
        var parent = new SceneObject("Parent");
        var child = new SceneObject("Child");
        child.Transform.Parent = parent.Transform;
        var witness = Make(on: child);

        // Destroy only marks the object: the witness on the child is still alive until the step
        // ends, and then the whole tree below the parent goes, transforms and components included.
        parent.Destroy();
        Assert.True(witness.Alive());
        engine.Step();

        Assert.False(parent.Alive() || child.Alive() || witness.Alive() || child.Transform.Alive());
        Assert.Null(Find.Named("Child"));
    }

    [Fact]
    public void A_copy_points_into_itself_and_wakes_only_if_its_switch_is_on()
    {
        var template = new SceneObject("Guard", engine.Scenes.Templates);
        var hand = new SceneObject("Hand", engine.Scenes.Templates);
        hand.Transform.Parent = template.Transform;
        // The outsider lies outside the template's tree, so a reference to it must survive the
        // copy unchanged, whereas references to hand and second must be redirected to their
        // copies.
        var outsider = Make("outsider ");
        var first = Make("a ", template);
        var second = Make("b ", hand);
        first.friend = second;
        first.place = hand.Transform;
        first.words.Add("halt");
        second.friend = outsider;
        // Drops what making the three witnesses recorded, so that what follows comes from the copy
        // alone.
        log.Clear();

        var copy = template.Copy(new Vector3(1, 2, 3), Quaternion.Identity);
        var copied = copy.Get<Witness>()!;

        Assert.Equal("Guard(Clone)", copy.Name);
        // The labels prove that fields are filled before waking. The order is parent before child,
        // with each component woken and enabled before the next one wakes.
        Assert.Equal(["a wake", "a enabled", "b wake", "b enabled"], log);
        Assert.Same(copy.Transform.Child(0), copied.place);
        Assert.Same(copied.place!.Get<Witness>(), copied.friend);
        Assert.Same(outsider, copied.friend!.friend);
        Assert.Equal(["halt"], copied.words);
        Assert.NotSame(first.words, copied.words);
        Assert.Equal(new Vector3(1, 2, 3), copy.Transform.Position);

        log.Clear();
        // A copy takes over the switch of its template. Made from an inactive one it stays silent,
        // and its wake calls are put off until it is first switched on, not lost.
        template.Active = false;
        var quiet = template.Copy();
        template.Active = true;
        Assert.Empty(log);
        quiet.Active = true;
        Assert.Equal(["a wake", "a enabled", "b wake", "b enabled"], log);
    }

    struct Entry
    {
        public string key;
        public Transform place;
        public List<int> counts;
    }

    /// <summary>
    /// Being a readonly record struct, it can't be changed in place, so a copy has to build it with
    /// the redirected Transform. Its value equality lets the test compare text and place in one go.
    /// </summary>
    readonly record struct Label(string Text, Transform Place);

    sealed class Ledger : ScriptComponent
    {
        public List<Entry> entries = [];
        public Label label;
        /// <summary>
        /// A nullable struct, so that copying has to look inside the wrapper as well as inside list
        /// elements.
        /// </summary>
        public Entry? spare;
    }

    [Fact]
    public void Structs_are_copied_with_what_they_refer_to()
    {
        var ledger = new SceneObject("Ledger").Add<Ledger>();
        var entry = new Entry
        {
            key = "gate",
            place = ledger.Transform,
            counts = [1, 2],
        };
        ledger.entries.Add(entry);
        ledger.spare = entry;
        ledger.label = new Label("north", ledger.Transform);

        var copy = ledger.SceneObject.Copy().Get<Ledger>()!;

        // The same entry was stored in the list and in the nullable field, and both ways must give
        // the same result: equal text and numbers, the copy's own Transform, and a new list.
        foreach (var copied in (Entry[])[copy.entries[0], copy.spare!.Value])
        {
            Assert.Equal("gate", copied.key);
            Assert.Same(copy.Transform, copied.place);
            Assert.Equal([1, 2], copied.counts);
            Assert.NotSame(entry.counts, copied.counts);
        }
        Assert.Equal(new Label("north", copy.Transform), copy.label);
    }

    sealed class Keeper : ScriptComponent, IStored
    {
        public List<string> names = [];

        [NotAuthored]
        public Dictionary<string, int> byName = [];

        /// <summary>
        /// The dictionary travels as a list of its keys and is rebuilt on the other side with the
        /// length of each name as value. "gate" is stored as 0 in the source but becomes 4 in the
        /// copy, which is why the test compares only keys.
        /// </summary>
        public void OnBeforeSerialize() => names = [.. byName.Keys];

        public void OnAfterDeserialize() => byName = names.ToDictionary(name => name, name => name.Length);
    }

    [Fact]
    public void A_copy_brings_what_its_component_derives_in_line_with_its_fields()
    {
        var keeper = new SceneObject("Keeper").Add<Keeper>();
        keeper.byName["gate"] = 0;

        var copy = keeper.SceneObject.Copy().Get<Keeper>()!;

        Assert.Equal(["gate"], copy.byName.Keys);
        Assert.NotSame(keeper.byName, copy.byName);
    }

    /// <summary>Makes an object below itself whenever it is disabled, as one that leaves an effect behind.</summary>
    sealed class Littering : ScriptComponent
    {
        [NotAuthored]
        public Witness? litter;

        /// <summary>
        /// Runs in the middle of the destruction, so the new object is hung below a parent that is
        /// already on its way out.
        /// </summary>
        protected override void OnDisabled()
        {
            litter = new SceneObject("Litter").Add<Witness>();
            litter.Transform.Parent = Transform;
        }
    }

    [Fact]
    public void What_appears_below_an_object_while_it_goes_goes_with_it()
    {
        var littering = new SceneObject("Gone").Add<Littering>();

        // OnDisabled runs inside this call and makes the litter, so the destruction has to include
        // children that were not there when it began.
        littering.SceneObject.DestroyNow();
        log.Clear();
        engine.Step();

        Assert.False(littering.litter.Alive());
        Assert.Empty(log);
    }

    /// <summary>Doesn't want to stop, and sends away what is below it before it goes.</summary>
    sealed class Stubborn : ScriptComponent
    {
        [NotAuthored]
        public int frames;

        protected override void OnFrame() => frames++;

        /// <summary>
        /// Switches itself off and on again while it is being destroyed, to show that this neither
        /// revives it nor sends the engine round in circles. Then it moves its children to the top;
        /// taking child 0 each time works because the count shrinks with each one that leaves.
        /// </summary>
        protected override void OnDisabled()
        {
            (Enabled, SceneObject.Active) = (false, false);
            (Enabled, SceneObject.Active) = (true, true);
            while (Transform.ChildCount > 0)
                Transform.Child(0).Parent = null;
        }
    }

    [Fact]
    public void What_goes_can_save_its_children_but_not_itself()
    {
        var stubborn = new SceneObject("Gone").Add<Stubborn>();
        var saved = Make();
        saved.Transform.Parent = stubborn.Transform;

        stubborn.SceneObject.DestroyNow();
        // Leaves out what the destruction caused, so that the log shows only the next step. The
        // saved witness has not had a frame yet, hence start before frame.
        log.Clear();
        engine.Step();

        Assert.Equal(0, stubborn.frames);
        Assert.True(saved.Alive() && saved.SceneObject.Alive());
        Assert.Equal(["start", "frame"], log);
    }

    /// <summary>Replaces itself when it is destroyed, like a manager that somebody asks for once too often.</summary>
    sealed class Undying : ScriptComponent
    {
        /// <summary>
        /// Each destruction leaves a new object of the same kind, so a shutdown that simply goes on
        /// until nothing is left would not end.
        /// </summary>
        protected override void OnDestroyed() => new SceneObject("Again").Add<Undying>();
    }

    [Fact(Timeout = 10_000)]
    public async Task An_engine_ends_even_if_objects_replace_themselves_as_they_go()
    {
        new SceneObject("Again").Add<Undying>();
        // Disposal runs on another thread so that the test only awaits it. If it hung on the
        // test's own thread, the timeout of ten seconds could not take effect.
        await Task.Run(engine.Dispose, TestContext.Current.CancellationToken);
        Assert.False(Engine.IsRunning);
    }

    [Fact]
    public void Below_a_destroyed_object_is_the_top()
    {
        var parent = new SceneObject("Gone").Transform;
        var item = new SceneObject("Item").Transform;
        parent.SceneObject.DestroyNow();

        // A destroyed parent counts as none: the item ends up at the top of the scene, where it
        // can still be found by name, instead of vanishing below something dead.
        item.Parent = parent;

        Assert.Null(item.Parent);
        Assert.Same(item.SceneObject, Find.Named("Item"));
    }

    [Fact]
    public void A_callback_that_throws_stops_neither_the_frame_nor_the_others()
    {
        using var errors = new HeardLog(LogKind.Exception);
        // The thrower is created ahead of the witness, whose frame must arrive all the same.
        // Exactly one exception may be logged, and it has to name the object.
        new SceneObject("Culprit").Add<Thrower>();
        Make();

        engine.Step();

        Assert.Contains("frame", log);
        Assert.Contains("Culprit", Assert.Single(errors));
    }

    /// <summary>
    /// Fails in two places for two tests: in its frame, and when its fields have just been filled
    /// by a copy.
    /// </summary>
    sealed class Thrower : ScriptComponent, IStored
    {
        protected override void OnFrame()
        {
            Enabled = false; // it is named although it has left the round
            throw new InvalidOperationException("on purpose");
        }

        void IStored.OnAfterDeserialize() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void One_that_fails_as_it_is_copied_costs_the_others_nothing()
    {
        var thrower = new SceneObject("Culprit").Add<Thrower>();
        // Sits on the same object after the thrower, so its label reaches the copy only if the
        // failure before it is contained.
        Make("a ", thrower.SceneObject);

        var copy = thrower.SceneObject.Copy();

        Assert.Equal("a ", copy.Get<Witness>()!.label);
    }

    [Fact]
    public void What_is_gone_gives_no_copy()
    {
        using var errors = new HeardLog(LogKind.Error);
        var gone = Make().SceneObject;
        gone.DestroyNow();

        // Copying something dead gives a result that is not alive and logs one error with the
        // object's name, "Witness", rather than throwing or leaving an empty object in the scene.
        Assert.False(gone.Copy().Alive());
        Assert.Empty(engine.Scenes.Active.Roots);
        Assert.Contains("Witness", Assert.Single(errors));
    }

    sealed class Eager : ScriptComponent
    {
        public readonly List<string> told = [];

        /// <summary>
        /// The switch is set before the entry is written. If setting it called OnEnabled at once,
        /// the list would read enabled, awake.
        /// </summary>
        protected override void OnWake()
        {
            Enabled = true;
            told.Add("awake");
        }

        protected override void OnEnabled() => told.Add("enabled");
    }

    [Fact]
    public void A_component_that_switches_itself_on_as_it_wakes_is_enabled_after_that() =>
        Assert.Equal(["awake", "enabled"], new SceneObject("Eager").Add<Eager>().told);

    /// <summary>
    /// The tree is top with asleep and last below it, and deep below asleep. Switching asleep off
    /// hides deep too, though its own switch is on.
    /// </summary>
    [Fact]
    public void Look_ups_go_parents_first_and_pass_over_inactive_objects_unless_asked()
    {
        var top = Make("top");
        var asleep = MakeBelow(top, "asleep");
        var deep = MakeBelow(asleep, "deep");
        var last = MakeBelow(top, "last");
        var stored = Make("stored", new SceneObject("Stored", engine.Scenes.Templates));
        asleep.SceneObject.Active = false;

        Assert.Equal([top, last], top.SceneObject.GetAllBelow<Witness>());
        Assert.Equal([top, asleep, deep, last], top.SceneObject.GetAllBelow<Witness>(includeInactive: true));
        // The search upwards starts at the object itself, so deep and asleep are passed over as
        // inactive before top is found. With inactive ones included, the nearest comes first.
        Assert.Same(top, deep.SceneObject.GetAbove<Witness>());
        Assert.Equal([deep, asleep, top], deep.SceneObject.GetAllAbove<Witness>(includeInactive: true));
        Assert.Equal([top, asleep, deep, last, stored], Find.Everything<Witness>());
        // The path uses object names, not labels: Make called the top object "Witness", although
        // its label is "top".
        Assert.Same(last.SceneObject, Find.Named("Witness/last"));
        Assert.Null(Find.Named("deep"));

        // The nested initializer sets Parent on the transform the object already has. The object
        // is thus in its place before the component is added.
        Witness MakeBelow(Witness parent, string name) =>
            Make(name, new SceneObject(name) { Transform = { Parent = parent.Transform } });
    }

    [Fact]
    public void A_layer_that_does_not_exist_leaves_the_object_on_its_own()
    {
        var pond = new SceneObject("Pond") { Layer = 4 };

        // No layer has this name, and assigning the result of the failed search must keep the old
        // value instead of moving the object to some other layer.
        pond.Layer = Layers.Find("Lava");

        Assert.Equal(4, pond.Layer);
    }

    sealed class Passing : ScriptComponent
    {
        protected override void OnWake() => DestroyNow();
    }

    [Fact]
    public void A_component_that_goes_as_it_wakes_keeps_nobody_from_waking()
    {
        // While the item is inactive, adding components wakes none of them. Both then wake in one
        // pass at the switch, and the first removes itself from the object during that pass
        // without the second being skipped.
        var item = new SceneObject("Item") { Active = false };
        item.Add<Passing>();
        Make(on: item);

        item.Active = true;

        Assert.Equal(["wake", "enabled"], log);
        Assert.Null(item.Get<Passing>());
    }

    [Fact]
    public void A_new_parent_keeps_the_pose_in_the_world_or_the_local_values()
    {
        var parent = new SceneObject("Parent").Transform;
        parent.SetPose(new Vector3(5, 0, 0), Rotation.FromEulerAngles(0, 90, 0));
        parent.LocalScale = new Vector3(2);
        var kept = new SceneObject("Kept").Transform;
        kept.Position = new Vector3(1, 2, 3);
        var moved = new SceneObject("Moved").Transform;
        moved.Position = new Vector3(0, 0, 1);

        kept.Parent = parent;
        // The local position (0, 0, 1) stays as it is and takes on the parent's scale, yaw and
        // position: 5 + 2 = 7 along x.
        moved.SetParent(parent, keepWorldPose: false);

        Assert.Equal(0, Vector3.Distance(new Vector3(1, 2, 3), kept.Position), 1e-4f);
        Assert.Equal(0, Vector3.Distance(Vector3.One, kept.WorldScale), 1e-4f);
        // Yaw turns forward to the right, so one unit ahead of the parent lies at twice that along x.
        Assert.Equal(0, Vector3.Distance(new Vector3(7, 0, 0), moved.Position), 1e-4f);

        // Uneven scale under a turned parent: after the yaw the parent's stretched x axis lies
        // along the world's z, so to keep its size the child has to halve its z, not its x.
        parent.LocalScale = new Vector3(2, 1, 1);
        var turned = new SceneObject("Turned").Transform;
        turned.Parent = parent;
        Assert.Equal(0, Vector3.Distance(Vector3.One, turned.WorldScale), 1e-4f);
    }

    [Fact]
    public void A_rotation_of_any_length_turns_and_does_not_bend()
    {
        var item = new SceneObject("Item").Transform;
        // Its length is about 0.71, and normalised it is a yaw of 90 degrees. The value is handed
        // back as written, yet must act as a pure rotation that takes forward to right at
        // unchanged length.
        var written = new Quaternion(0, 0.5f, 0, 0.5f);

        item.LocalRotation = written;

        Assert.Equal(written, item.LocalRotation);
        Assert.Equal(90, item.LocalEulerAngles.Y, 1e-3f);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, item.PointToWorld(Vector3.UnitZ)), 1e-5f);
    }

    /// <summary>Takes the next one with it when the game ends.</summary>
    sealed class Leaving : ScriptComponent
    {
        public Leaving? next;
        public bool told;

        protected override void OnQuit()
        {
            told = true;
            next?.SceneObject.DestroyNow();
        }
    }

    [Fact]
    public void Only_those_who_are_still_there_hear_of_the_end()
    {
        var first = new SceneObject("First").Add<Leaving>();
        var second = first.next = new SceneObject("Second").Add<Leaving>();

        // The first one destroys the second from its own OnQuit, so the list of those to be told
        // has to be checked again before each call.
        engine.Dispose();

        Assert.True(first.told);
        Assert.False(second.told);
    }

    [Fact]
    public void Engines_one_after_the_other_share_nothing()
    {
        // Surviving scene loads must not mean surviving the engine. The one step makes the frame
        // count differ from the 0 a fresh engine has to start with.
        new SceneObject("Left over").SurviveSceneLoads();
        engine.Step();
        engine.Dispose();
        using var next = new Engine();

        Assert.Null(Find.Named("Left over"));
        Assert.Equal(0, Time.FrameCount);
    }
}
