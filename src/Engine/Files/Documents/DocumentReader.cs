/*
 * Turns JSON text into engine objects in two passes over the same bytes. MakeObjects or MakeAsset
 * parses the text, creates the objects and their parts, and notes in the unread list where their
 * members start; ReadValues then goes through that list and fills the members in. A caller uses
 * one of the first two and then ReadValues, and can register what was made in between, as Bundle
 * does, so that a reference back to it is found. TryFind resolves references, through the id table
 * inside the document and through findAsset outside it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Vaskel;

/// <summary>
/// Makes scene objects and data assets from their JSON text. Everything in the text is created before the first value
/// is set, so references may point anywhere in it. Whatever can't be read is reported and left out.
/// </summary>
sealed class DocumentReader(string name, ReadOnlyMemory<byte> text, Func<string, Type, EngineObject?> findAsset)
    : TextSource(name, text)
{
    /// <summary>
    /// Filled by GatherIds once the whole tree stands, so a link can only reach objects of this
    /// document.
    /// </summary>
    readonly Dictionary<string, SceneObject> objects = [];
    /// <summary>
    /// Holds just the objects whose text gives an id; for the others GatherIds falls back on the
    /// name.
    /// </summary>
    readonly Dictionary<SceneObject, string> ids = [];
    /// <summary>
    /// Start is a byte offset into Text rather than a JsonElement, because the JsonDocument is
    /// disposed before ReadValues runs. Entries stand in the order of the text, and values are set
    /// in that order.
    /// </summary>
    readonly List<(EngineObject Owner, int Start)> unread = [];

    public override bool ReportsUnknownMembers => true;

    /// <summary>
    /// Makes the objects of a scene, or the one of a template, without values and not yet in a scene.
    /// </summary>
    public List<SceneObject> MakeObjects()
    {
        using var document = Parse();
        var roots = new List<SceneObject>();
        foreach (var member in Members(document.RootElement))
        {
            if (member.Name == "objects")
                roots.AddRange(MakeObjects(member.Value));
            else
                ReportUnknown(member, "a scene");
        }
        roots.ForEach(GatherIds);
        return roots;
    }

    /// <summary>Makes a data asset, without its values.</summary>
    /// <param name="usualName">Its name if the text doesn't give one.</param>
    public Asset MakeAsset(string usualName)
    {
        using var document = Parse();
        Asset? asset = null;
        foreach (var member in Members(document.RootElement))
        {
            // A member called "name" is the asset's name; the name of any other member is looked
            // up as a type.
            if (member.Name == "name")
                usualName = Plain(member.Value, usualName);
            else
                asset = MakePart(member, type => (Asset)Activator.CreateInstance(type)!);
        }
        // Also reached when MakePart has reported the type and returned null: a data asset then
        // fails as a whole, where a scene object would only lose the component.
        if (asset == null)
            throw new InvalidDataException("it describes no asset");
        asset.Name = usualName;
        return asset;
    }

    /// <summary>Sets the values of everything that was made.</summary>
    public void ReadValues()
    {
        foreach (var (owner, start) in unread)
        {
            // Declared outside the try because the catch needs it: passed by ref, it shows how far
            // reading got, and the report names that place. Values set before the error stay, and
            // the loop goes on with the next owner.
            var reader = ReaderAt(start);
            try
            {
                MemberFormats.Of(owner.GetType()).Read(ref reader, this, owner);
            }
            catch (Exception error)
            {
                Report(reader, $"{owner} refuses a value ({error.Message}); what follows in it is left out");
            }
        }
    }

    public override bool TryFind<T>(ref Utf8JsonReader reader, out T? found)
        where T : class
    {
        found = null;
        // The reader is a struct, so this copy still points at the start of the reference after
        // reading a link has moved the original on.
        var place = reader;
        if (reader.TokenType == JsonTokenType.String)
        {
            var path = reader.GetString()!;
            // For a bundle this may load another file on the spot, with a reader of its own.
            found = findAsset(path, typeof(T)) as T;
            if (found == null)
                Report(place, $"there is no {typeof(T).Name} \"{path}\"; the reference is left out");
        }
        else if (reader.TokenType == JsonTokenType.StartObject)
        {
            var link = new ObjectLink();
            ValueFormat<ObjectLink?>.Instance.Read(ref reader, this, ref link);
            found = link!.Follow(objects) as T;
            if (found == null)
                Report(place, $"there is no {typeof(T).Name} at {link}; the reference is left out");
        }
        else
        {
            Report(place, "a reference belongs here; the value is left out");
            // Skip jumps to the end of a list and stays on a single value such as a number, so the
            // caller goes on behind the value either way.
            reader.Skip();
        }
        return found != null;
    }

    /// <summary>
    /// Bad JSON and a root that is no object both end in an InvalidDataException, whose message
    /// Bundle puts in the log.
    /// </summary>
    JsonDocument Parse()
    {
        try
        {
            var document = JsonDocument.Parse(Text, DocumentOptions);
            return document.RootElement.ValueKind == JsonValueKind.Object
                ? document
                : throw new InvalidDataException($"it is no object but {document.RootElement.ValueKind}");
        }
        catch (JsonException error)
        {
            // The parser counts from 0, editors count from 1.
            var (line, column) = (error.LineNumber + 1, error.BytePositionInLine + 1);
            throw new InvalidDataException($"its JSON breaks off at line {line}, column {column}", error);
        }
    }

    /// <summary>
    /// The query is lazy: an object is made when the caller's loop reaches its item. Run it once,
    /// and while the JsonDocument is open; a second run would make the objects again.
    /// </summary>
    IEnumerable<SceneObject> MakeObjects(JsonElement list) =>
        Items(list).Where(item => Is(JsonValueKind.Object, item, "an object")).Select(MakeObject);

    SceneObject MakeObject(JsonElement described)
    {
        var made = new SceneObject("", componentCapacity: 4);
        foreach (var member in described.EnumerateObject())
        {
            var value = member.Value;
            switch (member.Name)
            {
                case "name":
                    made.Name = Plain(value, "");
                    break;
                case "id":
                    ids[made] = Plain(value, "");
                    break;
                case "active":
                    made.Active = Plain(value, true);
                    break;
                case "layer":
                    made.Layer = LayerOf(value);
                    break;
                case "tag":
                    made.Tag = Plain(value, "");
                    break;
                case "transform":
                    Postpone(value, made.Transform);
                    break;
                case "components":
                    // The member names of an item are types, so an item {"A": {}, "B": {}} adds
                    // two components, A before B.
                    foreach (var component in Items(value).SelectMany(Members))
                        MakePart(component, made.Add);
                    break;
                case "children":
                    // A child comes back with its own children already joined, so the tree grows
                    // from the bottom up.
                    foreach (var child in MakeObjects(value))
                        child.Transform.JoinParent(made.Transform);
                    break;
                default:
                    ReportUnknown(member, "a scene object");
                    break;
            }
        }
        return made;
    }

    /// <summary>
    /// TryAdd leaves a repeated key with the object met first, going depth first from the roots. Of
    /// two objects named Box without ids, "Box" means the first. DocumentWriter numbers objects in
    /// the same order and relies on this when it leaves an id out.
    /// </summary>
    void GatherIds(SceneObject item)
    {
        objects.TryAdd(ids.GetValueOrDefault(item, item.Name), item);
        foreach (var child in item.Transform.Children)
            GatherIds(child.SceneObject);
    }

    // The layer is given by name, or by number if it has no name.
    int LayerOf(JsonElement value)
    {
        var layer = value.ValueKind == JsonValueKind.String ? Layers.Find(value.GetString()!) : Plain(value, 0);
        // 31 is the last layer that passes; 32 or -1 is reported and becomes 0.
        if (layer is >= 0 and < 32)
            return layer;
        Report(PlaceOf(value), $"there is no layer {value}; the object goes to {Layers.NameOf(0)}");
        return 0;
    }

    /// <summary>Makes what a member describes; the member's name is that of the type.</summary>
    T? MakePart<T>(JsonProperty member, Func<Type, T> make)
        where T : EngineObject
    {
        var type = TypeNames.Find(member.Name);
        if (!CanMake(type) || !type.IsAssignableTo(typeof(T)))
        {
            Report(PlaceOf(member.Value), $"there is no {typeof(T).Name} named \"{member.Name}\"; it is left out");
            return null;
        }
        try
        {
            var part = make(type);
            // If the value is no object, Postpone reports it, but the part is kept as it was
            // created.
            Postpone(member.Value, part);
            return part;
        }
        catch (Exception error)
        {
            // Activator wraps an error thrown by a constructor in one of its own; the innermost
            // error tells the cause.
            var reason = error.GetBaseException().Message;
            Report(PlaceOf(member.Value), $"no {member.Name} can be made ({reason}); it is left out");
            return null;
        }
    }

    // Every object is created with its transform, and can't have a second one.
    static bool CanMake([NotNullWhen(true)] Type? type) =>
        type is { IsAbstract: false, ContainsGenericParameters: false } && type != typeof(Transform);

    void Postpone(JsonElement value, EngineObject owner)
    {
        if (value.ValueKind == JsonValueKind.Object)
            unread.Add((owner, PlaceOf(value)));
        else
            Report(PlaceOf(value), $"the members of {owner.GetType().Name} belong here; the value is left out");
    }

    /// <summary>
    /// Reads a simple value at once instead of leaving it to ReadValues. If the format doesn't
    /// touch the ref, the caller's default comes back.
    /// </summary>
    T Plain<T>(JsonElement element, T otherwise)
    {
        var reader = ReaderAt(PlaceOf(element));
        ValueFormat<T>.Instance.Read(ref reader, this, ref otherwise);
        return otherwise;
    }

    IEnumerable<JsonProperty> Members(JsonElement element) =>
        Is(JsonValueKind.Object, element, "an object") ? element.EnumerateObject() : [];

    IEnumerable<JsonElement> Items(JsonElement element) =>
        Is(JsonValueKind.Array, element, "a list") ? element.EnumerateArray() : [];

    /// <summary>
    /// Members and Items turn a false into an empty sequence, so the loops over them need no check
    /// of their own.
    /// </summary>
    bool Is(JsonValueKind wanted, JsonElement element, string name)
    {
        if (element.ValueKind == wanted)
            return true;
        Report(PlaceOf(element), $"{name} belongs here; the value is left out");
        return false;
    }

    /// <summary>
    /// Parse hands Text itself to the JsonDocument, which works on those bytes without copying
    /// them, so an element's raw text is a slice of Text. In {"name":"Box"} the value is at 8, its
    /// opening quote. If a copy were parsed, nothing would overlap and the place would be 0.
    /// </summary>
    int PlaceOf(JsonElement element)
    {
        Text.Span.Overlaps(JsonMarshal.GetRawUtf8Value(element), out var place);
        return place;
    }

    void ReportUnknown(JsonProperty member, string owner) =>
        Report(PlaceOf(member.Value), $"{owner} has no \"{member.Name}\"; it is left out");
}
