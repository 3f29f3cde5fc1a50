/*
 * Builds templates and links by hand, with the data that an editor would store in them, and checks
 * the copies that the links make. Template lists numbered components in a PrefabRoot, LinkTo makes
 * an inactive object that points to a template, and Changes appends to the link's arrays, which
 * refer to one another by index, offset or hash. A test fills these first and then wakes the link,
 * or asks a reference for a component, and looks at the copy below the link.
 */
using System.Text;
using Ulvar;
using Ulvar.PrefabLinkHelper;
using Ulvar.PrefabLinkInternals;

namespace Vaskel.Tests.Assets;

public sealed class PrefabLinkTests : IDisposable
{
    const int Panel = 1; // templates
    const int Screen = 2;
    const int Middle = 3;
    const int Label = 7; // numbers of components in them
    const int Inner = 8;

    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    public sealed class Words : ScriptComponent
    {
        public string? text;
        public List<Line> lines = [new Line { text = "first" }, new Line { text = "second" }];
        public SceneObject?[] targets = [];
        public Colour colour;
        public LogKind kind;
        public byte small;

        [NotAuthored]
        public string? textWhenWoken;

        /// <summary>
        /// Keeps the text as it was on waking, which tells a change made before that moment from
        /// one made after it.
        /// </summary>
        protected override void OnWake() => textWhenWoken = text;
    }

    public sealed class Line
    {
        public string? text;
        public Vector2 place;
    }

    public sealed class Pointer : ScriptComponent
    {
        public ObjectReference? reference;
    }

    static int Hash(string text) => text.GetHashCodeRuntimeMethod();

    /// <summary>The hash of the way to a link: pairs of its number in its template, and that of the template.</summary>
    static int Way(params int[] steps) =>
        (int)Helper.MM3GenerateHash32(Array.ConvertAll(steps, step => (uint)step), steps.Length, Helper.MM3Seed);

    static SceneObject Template(string name, int guid, params (int Number, Component Component)[] known)
    {
        var template = Packages.Template(name);
        var root = template.Add<PrefabRoot>();
        root.prefabGuid = guid;
        // The two arrays run in parallel: a number and its component have the same index. A
        // component on the template itself is not moved, since an object cannot be its own parent.
        foreach (var (number, component) in known)
        {
            if (component.SceneObject != template)
                component.Transform.SetParent(template.Transform, keepWorldPose: false);
            root.fileIDs = [.. root.fileIDs, number];
            root.fileComponents = [.. root.fileComponents, component];
        }
        return template;
    }

    /// <summary>A panel with a label.</summary>
    static SceneObject PanelTemplate() => Template("Panel", Panel, (Label, Packages.Template("Label").Add<Words>()));

    /// <summary>Collects what an editor would write into a link.</summary>
    sealed class Changes(PrefabLink link)
    {
        readonly List<string> texts = [];
        readonly List<byte> data = [];

        public int Add(PrefabComponentInfo component)
        {
            link.prefabComponentInfo = [.. link.prefabComponentInfo, component];
            return link.prefabComponentInfo.Length - 1;
        }

        /// <summary>
        /// The pool gets the text and the caller its hash, because the other entries name a text by
        /// hash and not by its place in the pool.
        /// </summary>
        public int Text(string text)
        {
            texts.Add(text);
            link.stringPool = [.. texts];
            return Hash(text);
        }

        /// <summary>
        /// Returns the offset at which these bytes begin: if four bytes are added to seven, it is
        /// 11 - 4 = 7.
        /// </summary>
        public int Data(params byte[] bytes)
        {
            data.AddRange(bytes);
            link.dataStream = [.. data];
            return data.Count - bytes.Length;
        }

        /// <summary>
        /// The length in front counts UTF-8 bytes, not letters: "Größe" has five letters and is
        /// announced as 7.
        /// </summary>
        public int DataText(string text) =>
            Data([.. BitConverter.GetBytes((short)Encoding.UTF8.GetByteCount(text)), .. Encoding.UTF8.GetBytes(text)]);

        /// <summary>
        /// What value means depends on the member at the path: a whole number or the bits of a
        /// float stand for themselves, a text or the name of an enum value is an offset from
        /// DataText, and an object is an index into objectReferenceInfo.
        /// </summary>
        public void Set(int component, string path, int value) =>
            link.componentPropertyInfo = [
                .. link.componentPropertyInfo,
                new()
                {
                    componentIndex = component,
                    propertyPathReference = Text(path),
                    valueData = value,
                },
            ];
    }

    static PrefabLink LinkTo(SceneObject template, string name = "Place")
    {
        // Inactive, so that the link does not wake while its data is still being written. The test
        // sets Active or calls Wake when the data is complete.
        var item = new SceneObject(name) { Active = false };
        var link = item.Add<PrefabLink>();
        link.PrefabLinkObject = template;
        return link;
    }

    [Fact]
    public void A_link_puts_a_copy_below_its_object_with_the_authors_changes_before_it_wakes()
    {
        var link = LinkTo(PanelTemplate());
        var changes = new Changes(link);
        var own = Way();
        var label = changes.Add(new() { prefabLinkHash = own, fileID = Label });
        // This entry has no fileID. It finds its component by the hash of the object's name, which
        // stands in prefabGuid, and by the name of the type.
        var place = changes.Add(
            new()
            {
                prefabLinkHash = own,
                prefabGuid = Hash("Label"),
                typeReference = changes.Text("Transform"),
            }
        );
        var added = changes.Add(
            new()
            {
                prefabLinkHash = own,
                fileID = Label,
                create = true,
                typeReference = Hash("MeshRenderer"), // every link knows this text
            }
        );
        var unusable = changes.Add(
            new()
            {
                prefabLinkHash = own,
                fileID = Label,
                create = true,
                typeReference = changes.Text("SceneObject"),
            }
        );
        changes.Set(label, "text", changes.DataText("Größe"));
        changes.Set(label, "lines[1].place.y", BitConverter.SingleToInt32Bits(2.5f));
        // A path that ends in $ sets the length of a list. lines grows from two to three and keeps
        // the place changed just before, and the new line has no text. targets gets two empty
        // places, of which the second then takes object 0 of objectReferenceInfo.
        changes.Set(label, "lines$", 3);
        changes.Set(label, "targets$", 2);
        changes.Set(label, "targets[1]", 0);
        changes.Set(label, "colour.g", BitConverter.SingleToInt32Bits(0.5f));
        changes.Set(label, "kind", changes.DataText("Warning"));
        changes.Set(label, "small", 300); // too large, so this alone is left out
        // Good changes follow the useless ones, so the asserts on position and shadows also show
        // that a bad entry does not stop the rest.
        changes.Set(unusable, "text", 0); // no component
        changes.Set(unusable + 1, "text", 0); // beyond the list
        changes.Set(place, "localPosition.x", BitConverter.SingleToInt32Bits(3));
        changes.Set(added, "castShadows", 0);
        link.objectReferenceInfo = [link.SceneObject];
        link.componentGameObjectInfo =
        [
            new()
            {
                prefabLinkHash = own,
                fileID = Label,
                componentGameObjectFlags = ComponentGameObjectFlags.hasLayer | ComponentGameObjectFlags.hasTag,
                layer = 8,
                tagStringReference = changes.Text("Title"),
            },
        ];
        var extra = Packages.Template("Extra");
        link.prefabGameObjectInfo =
        [
            new()
            {
                prefabLinkHash = own,
                fileID = Label,
                gameObject = extra,
            },
        ];

        link.SceneObject.Active = true;

        var panel = link.PrefabInstance!;
        var words = panel.GetBelow<Words>()!;
        Assert.Equal(("Panel", link.Transform), (panel.Name, panel.Transform.Parent));
        Assert.Equal(("Größe", "Größe"), (words.text, words.textWhenWoken));
        Assert.Equal((3, new Vector2(0, 2.5f), null), (words.lines.Count, words.lines[1].place, words.lines[2].text));
        Assert.Equal([null, link.SceneObject], words.targets);
        Assert.Equal((0.5f, LogKind.Warning, 0), (words.colour.G, words.kind, words.small));
        Assert.Equal(
            (new Vector3(3, 0, 0), 8, "Title"),
            (words.Transform.LocalPosition, words.SceneObject.Layer, words.SceneObject.Tag)
        );
        Assert.Equal(ShadowCasting.Off, words.Get<MeshRenderer>()!.ShadowCasting);
        Assert.Equal("Extra", words.Transform.Child(0).Name);
        Assert.True(link.ContainsGameObject(words.Transform.Child(0).SceneObject));

        // Waking a second time must not make a second copy. Destroying the link takes its copy
        // along, which is checked after one more step.
        link.Wake();
        Assert.Single(link.Transform.Children);
        link.DestroyNow();
        engine.Step();
        Assert.False(panel.Alive());
    }

    [Theory]
    [InlineData("Transform", "position.y", 2.5f)] // type, path, value
    [InlineData("Transform", "localScale.z", 2.5f)]
    [InlineData("BoxCollider", "center.x", 2.5f)]
    [InlineData("BoxCollider", "isTrigger", true)]
    [InlineData("CapsuleCollider", "radius", 2.5f)]
    [InlineData("MeshCollider", "convex", true)]
    [InlineData("MeshRenderer", "enabled", false)]
    [InlineData("Light", "intensity", 2.5f)]
    public void The_engines_components_are_changed_by_the_names_that_data_has(string type, string path, object value)
    {
        var template = Template("Thing", Panel);
        if (type != "Transform")
            template.Add(TypeNames.Find(type)!);
        var link = LinkTo(template);
        var changes = new Changes(link);
        var component = changes.Add(
            new()
            {
                prefabLinkHash = Way(),
                prefabGuid = Hash("Thing"),
                typeReference = Hash(type),
            }
        );
        // The value is stored as a single int: the bits of a float, or 1 and 0 for true and false.
        changes.Set(
            component,
            path,
            value is float number ? BitConverter.SingleToInt32Bits(number)
                : (bool)value ? 1
                : 0
        );

        link.Wake();

        object found = link.PrefabInstance!.Get(TypeNames.Find(type)!)!;
        // Reads the value back along the same path: for "center.x" first the collider's center,
        // then x of what that gave.
        foreach (var name in path.Split('.'))
            found = AuthoredMember.Named(found.GetType(), name)!.Get(found)!;
        Assert.Equal(value, found);
    }

    [Fact]
    public void Links_within_a_template_are_there_and_can_be_changed_from_outside()
    {
        var inner = Packages.Template("Inner").Add<PrefabLink>();
        inner.PrefabLinkObject = PanelTemplate();
        var link = LinkTo(Template("Screen", Screen, (Inner, inner)));
        var changes = new Changes(link);
        // The way names the inner link, number 8 in template 2, and fileID names the label in the
        // panel that this link copies.
        var label = changes.Add(new() { prefabLinkHash = Way(Inner, Screen), fileID = Label });
        changes.Set(label, "text", changes.DataText("from outside"));
        var pointer = new SceneObject("Pointer").Add<Pointer>();
        pointer.reference = new()
        {
            objectLink = link,
            objectType = ObjectReference.CodeOf(typeof(Words)),
            prefabLinkHash = Way(Inner, Screen),
            fileID = Label,
        };

        var words = (Words)pointer.reference.GetComponent()!; // makes the copy, though nothing is awake yet

        Assert.Equal("from outside", words.text);
        Assert.Same(link.PrefabInstance, words.Transform.Root.Child(0).SceneObject);
        link.SceneObject.Active = true;
        Assert.Single(link.SceneObject.GetAllBelow<Words>());
        Assert.Same(words, pointer.reference.GetComponent());
        // The link has its panel by now, and that is copied with it. If the new link merely added
        // another, two Words would be found.
        Assert.Single(link.SceneObject.Copy().GetAllBelow<Words>()); // a copy of what has woken brings its own
    }

    [Theory]
    [InlineData(10, "text", Inner, Middle)] // version, path of the member, way to the link whose copy has it
    [InlineData(9, "text", Inner, Middle, Inner, Screen)]
    [InlineData(8, "Text", Inner, Middle, Inner, Screen)]
    [InlineData(5, "text", Inner, Screen)] // the link's own copy
    public void Links_with_older_data_find_what_they_change(int version, string path, params int[] way)
    {
        var deepest = Packages.Template("Deepest").Add<PrefabLink>();
        deepest.PrefabLinkObject = PanelTemplate();
        var inner = Packages.Template("Inner").Add<PrefabLink>();
        // Middle has a label of its own and, through deepest, a panel with another. Both have
        // number 7, so the way alone tells them apart: Inner, Middle leads through deepest to the
        // panel's label. The data of versions 9 and 8 adds the pair of the inner link in Screen,
        // and that of version 5 has just this pair, for Middle's own label.
        inner.PrefabLinkObject = Template(
            "Middle",
            Middle,
            (Inner, deepest),
            (Label, Packages.Template("Label").Add<Words>())
        );
        AuthoredMember.Named(typeof(PrefabLink), "prefabLinkVersion")!.Set(inner, version);
        var changes = new Changes(inner);
        var label = changes.Add(new() { prefabLinkHash = Way(way), fileID = Label });
        changes.Set(label, path, changes.DataText("changed"));
        var link = LinkTo(Template("Screen", Screen, (Inner, inner)));

        link.SceneObject.Active = true;

        Assert.Single(link.SceneObject.GetAllBelow<Words>(), words => words.text == "changed");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Templates_that_link_back_to_the_first_one_end(int count)
    {
        var templates = Array.ConvertAll(new int[count], _ => Packages.Template("Endless"));
        for (var i = 0; i < count; i++)
            templates[i].Add<PrefabLink>().PrefabLinkObject = templates[(i + 1) % count];
        var link = LinkTo(templates[0]);
        link.SceneObject.Active = true;
        // Counts the link outside and one in the copy of each template. For two templates that is
        // 3: the last link leads back to the first template and makes no further copy.
        Assert.Equal(1 + count, link.SceneObject.GetAllBelow<PrefabLink>(includeInactive: true).Count);
    }

    /// <summary>
    /// Way and Hash call the program's own functions, so the other tests would go along with a
    /// changed hash, while links that are already stored would no longer match. These fixed numbers
    /// catch that for no steps, the way to a link's own copy, and for one pair.
    /// </summary>
    [Fact]
    public void The_hashes_are_those_that_data_has() =>
        Assert.Equal((unchecked((int)0xD279B6CA), unchecked((int)0xF4782A33)), (Way(), Way(1, 2)));
}
