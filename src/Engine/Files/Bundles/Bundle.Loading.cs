using System.Runtime.CompilerServices;

namespace Vaskel;

public sealed partial class Bundle
{
    /// <summary>
    /// Loads an asset, or finds it if it is already loaded. The name is its path in the bundle, with or without
    /// extension. The type tells assets of one name apart; a component's type finds the component on that template.
    /// </summary>
    public T? Load<T>(string name)
        where T : class => Load(name, typeof(T)) as T;

    public EngineObject? Load(string name, Type type)
    {
        foreach (var path in files.Named(name))
        {
            if (AssetFormats.MayHold(Path.GetExtension(path), type) && Part(LoadFile(path), type) is { } match)
                return match;
        }
        return null;
    }

    /// <summary>
    /// What is stored under a name, for tools: an asset, a template, or a scene's roots, not running.
    /// </summary>
    public IReadOnlyList<EngineObject> Inspect(string name)
    {
        if (files.Named(name).FirstOrDefault(ScenePaths.Contains) is { } scene)
            return Try(scene, () => MakeScene(scene)) ?? [];
        return Load(name, typeof(EngineObject)) is { } thing ? [thing] : [];
    }

    /// <summary>
    /// Makes the objects of a stored scene, not yet in any scene; null, and a line in the log, on failure.
    /// </summary>
    internal static List<SceneObject>? LoadScene(string name)
    {
        _ = Resources.Stored; // opens the resources
        foreach (var bundle in open)
        {
            foreach (var path in bundle.ScenePaths)
            {
                if (Path.GetFileNameWithoutExtension(path) == name)
                    return bundle.Try(path, () => bundle.MakeScene(path));
            }
        }
        Log.Error($"[SCENE] Error : {name} is in no open bundle; it isn't loaded");
        return null;
    }

    List<SceneObject> MakeScene(string path)
    {
        var document = Read(path);
        var roots = document.MakeObjects();
        document.ReadValues();
        return roots;
    }

    internal static EngineObject? Part(EngineObject? asset, Type type) =>
        type.IsInstanceOfType(asset) ? asset : (asset as SceneObject)?.Get(type);

    EngineObject? LoadFile(string path) =>
        loaded.GetValueOrDefault(path)?.Find()
        ?? Try(path, () => MakeAsset(path, Path.GetExtension(path)))
        ?? MakeStandIn(path);

    Asset? MakeStandIn(string path)
    {
        if (AssetFormats.For(Path.GetExtension(path))?.StandIn() is not { } asset)
            return null;
        asset.Name = Path.GetFileNameWithoutExtension(path);
        return Keep(path, asset);
    }

    T? Try<T>(string path, Func<T> make)
        where T : class
    {
        var before = EngineObject.LastInstanceId;
        try
        {
            RuntimeHelpers.EnsureSufficientExecutionStack(); // assets may refer to each other without end
            return make();
        }
        catch (Exception error)
        {
            Log.Error($"[FILES] {File}: {path} is damaged and can't be used ({error.Message})");
            LoadedAssets.DestroyAfter(before);
            return null;
        }
    }

    EngineObject MakeAsset(string path, string extension)
    {
        if (extension == AssetFormats.Template)
            return MakeTemplate(path);
        if (extension == AssetFormats.Data)
            return MakeDataAsset(path);
        if (files.TakeReadAhead(path) is { } ready)
            return Keep(path, ready);
        var bytes = ReadFile(path);
        if (AssetFormats.For(extension) is not { } format)
            return Keep(path, new TextAsset(bytes) { Name = Path.GetFileNameWithoutExtension(path) });
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var name = reader.ReadString();
        var asset = format.ReadAsset(reader);
        asset.Name = name;
        return Keep(path, asset);
    }

    SceneObject MakeTemplate(string path)
    {
        var document = Read(path);
        if (document.MakeObjects() is not [var root])
            throw new InvalidDataException("a template is one object");
        new Scene("Templates", runs: false).AddRoot(root);
        LoadedAssets.Add(root);
        Keep(path, root); // before its values are read, since they may refer back to it
        document.ReadValues();
        return root;
    }

    Asset MakeDataAsset(string path)
    {
        var document = Read(path);
        var asset = document.MakeAsset(Path.GetFileNameWithoutExtension(path));
        Keep(path, asset);
        document.ReadValues();
        return asset;
    }

    T Keep<T>(string path, T asset)
        where T : EngineObject
    {
        asset.storedPath = path;
        loaded[path] = new LoadedAsset(asset);
        return asset;
    }

    DocumentReader Read(string path)
    {
        _ = Resources.Stored; // any document may refer to a resource, so the resources have to be open
        return new($"{File}: {path}", ReadFile(path), FindStored);
    }

    byte[] ReadFile(string path)
    {
        try
        {
            return files.Read(path);
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
        {
            Damaged?.Invoke(File);
            throw;
        }
    }

    // Bundles refer to each other's assets, so the loader opens the bundles that others need first.
    EngineObject? FindStored(string path, Type type)
    {
        if (Load(path, type) is { } own)
            return own;
        foreach (var other in open)
        {
            if (other != this && other.Load(path, type) is { } match)
                return match;
        }
        return Resources.FindMade(path, type);
    }
}
