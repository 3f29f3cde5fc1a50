namespace Vaskel;

/// <summary>A file of assets, templates and scenes that refer to each other, open for loading by name.</summary>
public sealed partial class Bundle
{
    static readonly List<Bundle> open = [];

    readonly BundleFiles files;
    readonly Dictionary<string, LoadedAsset> loaded = [];

    static Bundle() =>
        Engine.Ended += static () =>
        {
            open.Clear();
            Damaged = null;
        };

    Bundle(string file, BundleFiles files)
    {
        File = file;
        this.files = files;
        ScenePaths = [.. files.Paths.Where(path => Path.GetExtension(path) == AssetFormats.Scene)];
        open.Add(this);
    }

    public string File { get; }

    public IReadOnlyList<string> ScenePaths { get; }

    /// <summary>Called with every file that turns out to be missing, cut off or changed.</summary>
    public static Action<string>? Damaged { get; set; }

    internal static IReadOnlyList<Bundle> AllOpen => open;

    /// <summary>Opens a bundle at once; null if it can't be read.</summary>
    public static Bundle? Open(string file) => Open(file, () => new BundleFiles(PatientFile.Read(file)), out _);

    /// <summary>Opens a bundle in the background. Takes a file's address as well as its path.</summary>
    public static BundleOperation OpenLater(string file) => Engine.Current.Operations.Start(new BundleOperation(file));

    /// <summary>Closes the bundle. What was loaded from it stays in use, or is destroyed with it.</summary>
    public void Unload(bool destroyLoaded)
    {
        open.Remove(this);
        if (destroyLoaded)
        {
            foreach (var asset in loaded.Values)
                asset.Find()?.DestroyNow();
        }
        loaded.Clear();
    }

    internal static Bundle? Open(string file, Func<BundleFiles> read, out string? error)
    {
        try
        {
            error = null;
            return new Bundle(file, read());
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            error = problem.Message;
            Log.Error($"[FILES] The bundle {file} can't be opened: {error}");
            if (problem is not (HeldFileException or UnauthorizedAccessException))
                Damaged?.Invoke(file);
            return null;
        }
    }

    /// <summary>Stops keeping loaded assets alive, so that unused ones can be collected.</summary>
    internal void LetGo()
    {
        foreach (var asset in loaded.Values)
            asset.LetGo();
    }

    /// <summary>An asset that the bundle keeps alive, or can find again as long as something else does.</summary>
    sealed class LoadedAsset(EngineObject asset)
    {
        readonly WeakReference<EngineObject> any = new(asset);
        EngineObject? kept = asset;

        public EngineObject? Find() => any.TryGetTarget(out var asset) && asset.Alive() ? kept = asset : null;

        public void LetGo() => kept = null;
    }
}
