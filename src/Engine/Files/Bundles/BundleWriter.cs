using System.Text;

namespace Vaskel;

/// <summary>
/// Gathers assets, templates and scenes for a bundle. Everything that they refer to is included, unless it is stored
/// elsewhere. The same content always gives the same file.
/// </summary>
public sealed class BundleWriter
{
    readonly Dictionary<string, byte[]> files = new(StringComparer.OrdinalIgnoreCase);
    readonly Queue<(string Path, EngineObject Thing)> unwritten = new();

    /// <summary>Adds an asset, or an object with all below it as a template.</summary>
    /// <param name="name">Its path in the bundle, without the extension.</param>
    public void Add(string name, EngineObject thing)
    {
        if (!AssetFormats.CanStore(thing))
            throw new ArgumentException(
                $"{thing} can't be stored: it has no format, and can't be made without arguments"
            );
        var path = name + AssetFormats.ExtensionOf(thing);
        if (!files.TryAdd(path, []))
            throw new ArgumentException($"There is already a {path}");
        thing.storedPath = path;
        unwritten.Enqueue((path, thing));
    }

    /// <summary>Marks a thing as stored in another bundle under that name, so that it isn't included here.</summary>
    public static T StoredElsewhere<T>(string name, T thing)
        where T : EngineObject
    {
        thing.storedPath = name + AssetFormats.ExtensionOf(thing);
        return thing;
    }

    public void AddScene(string name, IReadOnlyList<SceneObject> roots)
    {
        var path = name + AssetFormats.Scene;
        files.Add(path, new DocumentWriter(path, thing => PathOf(thing, path)).Write(roots));
    }

    public void AddText(string name, string text) => files.Add(name + AssetFormats.Text, Encoding.UTF8.GetBytes(text));

    /// <summary>Adds everything in a bundle's file.</summary>
    public void AddAllOf(string file)
    {
        var other = new BundleFiles(File.ReadAllBytes(file));
        foreach (var path in other.Paths)
            files.Add(path, other.Read(path));
    }

    /// <summary>The whole file. It is a zip archive, so any tool can unpack it to read or compare its files.</summary>
    public byte[] ToBytes()
    {
        while (unwritten.TryDequeue(out var next))
            files[next.Path] = Write(next.Path, next.Thing);
        return BundleFiles.Pack(files);
    }

    public void Save(string file) => SafeFile.Write(file, ToBytes());

    byte[] Write(string path, EngineObject thing)
    {
        var document = new DocumentWriter(path, other => PathOf(other, path));
        if (thing is SceneObject template)
            return document.Write([template]);
        if (thing is TextAsset text)
            return text.Bytes;
        if (AssetFormats.For(thing.GetType()) is not { } format)
            return document.Write((Asset)thing, expectedName: Path.GetFileNameWithoutExtension(path));
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(thing.Name);
        format.WriteAsset((Asset)thing, writer);
        writer.Flush();
        return bytes.ToArray();
    }

    /// <summary>The path of what a document refers to. An asset without a path gets one below the document's.</summary>
    string? PathOf(EngineObject thing, string document)
    {
        if (thing.storedPath == null && thing is Asset && AssetFormats.CanStore(thing))
        {
            var name = $"{Path.ChangeExtension(document, null)}/{(thing.Name.Length > 0 ? thing.Name : "unnamed")}";
            var free = name;
            for (var number = 2; files.ContainsKey(free + AssetFormats.ExtensionOf(thing)); number++)
                free = $"{name} {number}";
            Add(free, thing);
        }
        return thing.storedPath;
    }
}
