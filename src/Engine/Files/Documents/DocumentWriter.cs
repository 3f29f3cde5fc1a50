/*
 * Builds the JSON of one document in memory and returns its bytes. For a scene or template,
 * GiveIds names the objects to be saved, a first pass into nothing collects those that references
 * point at, and a second pass writes the text that is kept; a data asset takes one pass.
 * WriteReference writes a link for an object that has an id here, and a stored path for anything
 * else. The tables belong to one document, so BundleWriter makes a new writer for each.
 */
using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vaskel;

/// <summary>Writes scene objects and data assets as JSON text that <see cref="DocumentReader"/> reads.</summary>
/// <param name="pathOf">Where an asset or template that the document refers to is stored; null if it isn't.</param>
sealed class DocumentWriter(string name, Func<EngineObject, string?> pathOf) : TextTarget
{
    /// <summary>
    /// The encoder leaves letters beyond ASCII readable instead of escaping them. Nesting deeper
    /// than MaxDepth makes the writer throw.
    /// </summary>
    static readonly JsonWriterOptions Options = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        MaxDepth = TextSource.MaxDepth,
    };

    /// <summary>
    /// Also decides what is written: an object without an entry is left out by WriteObjects.
    /// </summary>
    readonly Dictionary<SceneObject, string> ids = [];
    readonly HashSet<SceneObject> referredTo = [];
    /// <summary>
    /// Keeps the warning to one for each thing, although a scene is written twice.
    /// </summary>
    readonly HashSet<EngineObject> lost = [];

    public override bool ForPeople => true;

    public byte[] Write(IReadOnlyList<SceneObject> roots)
    {
        // Has to come before both passes, since they look objects up in ids.
        GiveIds(roots);
        // Only objects that others refer to need an id, and writing everything once finds them.
        using (var scrap = new Utf8JsonWriter(Stream.Null, Options))
            WriteScene(scrap, roots);
        return Write(writer => WriteScene(writer, roots));
    }

    public byte[] Write(Asset asset, string expectedName) =>
        Write(writer =>
        {
            writer.WriteStartObject();
            // The reader is given the same file name as the usual name, so only a different one
            // needs storing.
            if (asset.Name != expectedName)
                writer.WriteString("name", asset.Name);
            WritePart(writer, asset);
            writer.WriteEndObject();
        });

    public override void WriteReference(Utf8JsonWriter writer, EngineObject thing)
    {
        // For a component outside the document the path is that of its object; the reader passes
        // the wanted type along, and Bundle.Part picks the component by it.
        var target = thing as SceneObject ?? (thing as Component)?.SceneObject;
        if (target != null && ids.TryGetValue(target, out var id))
        {
            referredTo.Add(target);
            var link = new ObjectLink { Target = id };
            if (thing is Component component)
                (link.ComponentType, link.Index) = (TypeNames.Of(thing.GetType()), IndexOf(component));
            ValueFormat<ObjectLink?>.Instance.Write(writer, this, link, null);
        }
        else if (pathOf(target ?? thing) is { } path)
        {
            writer.WriteStringValue(path);
        }
        else
        {
            if (lost.Add(thing))
                Log.Warning($"[FILES] {name} refers to {thing}, which is stored nowhere; that is left out", thing);
            // The null takes the place of the value, so the JSON stays well formed.
            writer.WriteNullValue();
        }
    }

    static byte[] Write(Action<Utf8JsonWriter> content)
    {
        var buffer = new ArrayBufferWriter<byte>();
        // Disposing the writer flushes it; before that, the buffer may lack the end of the text.
        using (var writer = new Utf8JsonWriter(buffer, Options))
            content(writer);
        return TextLayout.Arrange(buffer.WrittenMemory);
    }

    // The first object of each name uses the name as its id; further ones add a number.
    void GiveIds(IReadOnlyList<SceneObject> roots)
    {
        var all = new List<SceneObject>();
        foreach (var root in roots)
            Collect(root, all);
        // Names are gathered up front so that a made id can't take a later object's name. For Box,
        // Box and "Box 2" the ids are Box, "Box 2'" and "Box 2".
        var names = all.Select(item => item.Name).ToHashSet();
        var seen = new Dictionary<string, int>();
        foreach (var item in all)
        {
            var number = seen[item.Name] = seen.GetValueOrDefault(item.Name) + 1;
            var id = number == 1 ? item.Name : $"{item.Name} {number}";
            while (number > 1 && names.Contains(id))
                id += "'";
            ids.Add(item, id);
        }
    }

    /// <summary>
    /// An object with save flags drops out with everything below it. The order, parents before
    /// children, has to match GatherIds in the reader.
    /// </summary>
    static void Collect(SceneObject item, List<SceneObject> all)
    {
        if (item.SaveFlags != SaveFlags.None)
            return;
        all.Add(item);
        foreach (var child in item.Transform.Children)
            Collect(child.SceneObject, all);
    }

    static int IndexOf(Component component)
    {
        var index = 0;
        foreach (var other in component.SceneObject.Components)
        {
            if (other == component)
                break;
            // Counts earlier components of exactly the same type, without those that aren't saved,
            // as the reader won't have them. For the second A in A, B, A the index is 1.
            index += other.GetType() == component.GetType() && other.SaveFlags == SaveFlags.None ? 1 : 0;
        }
        return index;
    }

    void WriteScene(Utf8JsonWriter writer, IReadOnlyList<SceneObject> roots)
    {
        writer.WriteStartObject();
        WriteObjects(writer, "objects", roots);
        writer.WriteEndObject();
    }

    void WriteObjects(Utf8JsonWriter writer, string property, IEnumerable<SceneObject> items)
    {
        writer.WriteStartArray(property);
        foreach (var item in items)
        {
            if (ids.ContainsKey(item))
                WriteObject(writer, item);
        }
        writer.WriteEndArray();
    }

    void WriteObject(Utf8JsonWriter writer, SceneObject item)
    {
        writer.WriteStartObject();
        writer.WriteString("name", item.Name);
        // The reader falls back on the name, so an id is written only where it differs and
        // something refers to it. The members below are likewise left out when they equal what the
        // reader starts from: active, layer 0, no tag.
        if (referredTo.Contains(item) && ids[item] != item.Name)
            writer.WriteString("id", ids[item]);
        if (!item.Active)
            writer.WriteBoolean("active", false);
        if (Layers.NameOf(item.Layer) is { Length: > 0 } layer && item.Layer != 0)
            writer.WriteString("layer", layer);
        else if (item.Layer != 0)
            writer.WriteNumber("layer", item.Layer);
        if (item.Tag.Length > 0)
            writer.WriteString("tag", item.Tag);
        if (!MemberFormats.Of(typeof(Transform)).IsNew(item.Transform))
            WriteMembers(writer, "transform", item.Transform);
        // The first component is the transform, which has its own member above, so only a second
        // one calls for a list.
        if (item.Components.Length > 1)
            WriteComponents(writer, item);
        if (item.Transform.ChildCount > 0)
            WriteObjects(writer, "children", item.Transform.Children.Select(child => child.SceneObject));
        writer.WriteEndObject();
    }

    void WriteComponents(Utf8JsonWriter writer, SceneObject item)
    {
        writer.WriteStartArray("components");
        foreach (var component in item.Components[1..])
        {
            if (component.SaveFlags != SaveFlags.None)
                continue;
            // An object for each component lets two of the same type stand side by side, in the
            // order that IndexOf counts.
            writer.WriteStartObject();
            WritePart(writer, component);
            writer.WriteEndObject();
        }
        writer.WriteEndArray();
    }

    void WritePart(Utf8JsonWriter writer, EngineObject part) =>
        WriteMembers(writer, TypeNames.Of(part.GetType()), part);

    void WriteMembers(Utf8JsonWriter writer, string property, EngineObject owner)
    {
        // The braces are written even if no member follows, because the reader makes the part from
        // this property alone.
        writer.WriteStartObject(property);
        MemberFormats.Of(owner.GetType()).Write(writer, this, owner, start: null, whole: false);
        writer.WriteEndObject();
    }
}
