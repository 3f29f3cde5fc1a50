using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Vaskel;

/// <summary>
/// Makes scene objects and data assets from their JSON text. Everything that the text describes exists before the first
/// value is set, so references may lead anywhere in it. What can't be read is reported and left out.
/// </summary>
sealed class DocumentReader(string name, ReadOnlyMemory<byte> text, Func<string, Type, EngineObject?> findAsset)
    : TextSource(name, text)
{
    readonly Dictionary<string, SceneObject> objects = [];
    readonly Dictionary<SceneObject, string> ids = [];
    readonly List<(EngineObject Owner, int Start)> unread = [];

    public override bool ReportsUnknownMembers => true;

    /// <summary>Makes the objects of a scene, or the one of a template. They are in no scene yet, and without values.</summary>
    public List<SceneObject> MakeObjects()
    {
        var roots = new List<SceneObject>();
        var reader = Begin();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var isObjects = reader.ValueTextEquals("objects");
            if (!isObjects)
                ReportUnknown(ref reader, "a scene");
            reader.Read();
            if (isObjects)
                ReadList(ref reader, (ref Utf8JsonReader item) => roots.Add(MakeObject(ref item)));
            else
                reader.Skip();
        }
        reader.Read(); // refuses what stands behind the end
        roots.ForEach(GatherIds);
        return roots;
    }

    /// <summary>Makes a data asset, without its values.</summary>
    public Asset MakeAsset(string assetName)
    {
        var reader = Begin();
        Asset? asset = null;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            if (reader.ValueTextEquals("name"))
            {
                reader.Read();
                assetName = ReadPlain(ref reader, assetName);
                continue;
            }
            asset = MakePart<Asset>(ref reader, type => (Asset)Activator.CreateInstance(type)!);
        }
        reader.Read();
        asset = asset ?? throw new JsonException("it describes no asset");
        asset.Name = assetName;
        return asset;
    }

    /// <summary>Sets the values of everything that was made.</summary>
    public void ReadValues()
    {
        foreach (var (owner, start) in unread)
        {
            Start = start;
            var reader = new Utf8JsonReader(Text[start..], Options);
            reader.Read();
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
        var place = reader;
        if (reader.TokenType == JsonTokenType.String)
        {
            var path = reader.GetString()!;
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
            reader.Skip();
        }
        return found != null;
    }

    Utf8JsonReader Begin()
    {
        var reader = new Utf8JsonReader(Text, Options);
        reader.Read();
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException($"it begins with {reader.TokenType} instead of an object");
        return reader;
    }

    SceneObject MakeObject(ref Utf8JsonReader reader)
    {
        var made = new SceneObject("", componentCapacity: 4);
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var property = reader.GetString();
            var place = reader;
            reader.Read();
            switch (property)
            {
                case "name":
                    made.Name = ReadPlain(ref reader, "");
                    break;
                case "id":
                    ids[made] = ReadPlain(ref reader, "");
                    break;
                case "active":
                    made.Active = ReadPlain(ref reader, true);
                    break;
                case "layer":
                    made.Layer = ReadLayer(ref reader);
                    break;
                case "tag":
                    made.Tag = ReadPlain(ref reader, "");
                    break;
                case "transform":
                    Postpone(ref reader, made.Transform);
                    break;
                case "components":
                    ReadList(ref reader, (ref Utf8JsonReader item) => MakeComponent(ref item, made));
                    break;
                case "children":
                    ReadList(
                        ref reader,
                        (ref Utf8JsonReader item) => MakeObject(ref item).Transform.JoinParent(made.Transform)
                    );
                    break;
                default:
                    ReportUnknown(ref place, "a scene object");
                    reader.Skip();
                    break;
            }
        }
        return made;
    }

    void GatherIds(SceneObject item)
    {
        objects.TryAdd(ids.GetValueOrDefault(item, item.Name), item);
        foreach (var child in item.Transform.Children)
            GatherIds(child.SceneObject);
    }

    T ReadPlain<T>(ref Utf8JsonReader reader, T otherwise)
    {
        var value = otherwise;
        ValueFormat<T>.Instance.Read(ref reader, this, ref value);
        return value;
    }

    // By name, or by number where the layer has none.
    int ReadLayer(ref Utf8JsonReader reader)
    {
        var text = reader.TokenType == JsonTokenType.Number ? "" : ReadPlain(ref reader, "");
        var layer = text.Length == 0 ? ReadPlain(ref reader, 0) : Layers.Find(text);
        if (layer is >= 0 and < 32)
            return layer;
        Report(reader, $"there is no layer {text}; the object goes to {Layers.NameOf(0)}");
        return 0;
    }

    void MakeComponent(ref Utf8JsonReader reader, SceneObject owner)
    {
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            MakePart<Component>(ref reader, owner.Add);
    }

    /// <summary>Makes what stands at the reader's place as the name of a type, followed by its values.</summary>
    T? MakePart<T>(ref Utf8JsonReader reader, Func<Type, T> make)
        where T : EngineObject
    {
        var typeName = reader.GetString()!;
        var place = reader;
        reader.Read();
        var type = TypeNames.Find(typeName);
        if (CanMake(type) && type.IsAssignableTo(typeof(T)))
        {
            var part = make(type);
            Postpone(ref reader, part);
            return part;
        }
        Report(place, $"there is no kind of {typeof(T).Name} named \"{typeName}\"; it is left out");
        reader.Skip();
        return null;
    }

    // Every object has its transform from the beginning, and no second one.
    static bool CanMake([NotNullWhen(true)] Type? type) =>
        type is { IsAbstract: false, ContainsGenericParameters: false } && type != typeof(Transform);

    void Postpone(ref Utf8JsonReader reader, EngineObject owner)
    {
        if (reader.TokenType == JsonTokenType.StartObject)
            unread.Add((owner, (int)reader.TokenStartIndex));
        else
            Report(reader, $"the members of {owner.GetType().Name} belong here; the value is left out");
        reader.Skip();
    }

    delegate void ItemReader(ref Utf8JsonReader reader);

    void ReadList(ref Utf8JsonReader reader, ItemReader read)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
        {
            Report(reader, "a list belongs here; the value is left out");
            reader.Skip();
            return;
        }
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            if (reader.TokenType == JsonTokenType.StartObject)
            {
                read(ref reader);
                continue;
            }
            Report(reader, "an object belongs here; the value is left out");
            reader.Skip();
        }
    }

    void ReportUnknown(ref Utf8JsonReader reader, string owner) =>
        Report(reader, $"{owner} has no \"{reader.GetString()}\"; it is left out");
}
