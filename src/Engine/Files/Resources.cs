namespace Vaskel;

/// <summary>The assets that come with the program, found by name and type, and any that code adds.</summary>
public static class Resources
{
    public const string FileName = "resources.bundle";

    static readonly List<(string Name, EngineObject Asset)> made = [];
    static Lazy<Bundle?> stored = new(OpenStored);

    static Resources() =>
        Engine.Ended += static () =>
        {
            made.Clear();
            stored = new(OpenStored);
        };

    public static string BundleFile => Path.Combine(Folders.Data, FileName);

    /// <summary>Opened at first use; null if the program comes without resources.</summary>
    internal static Bundle? Stored => stored.Value;

    public static T? Load<T>(string name)
        where T : class => Load(name, typeof(T)) as T;

    public static EngineObject? Load(string name, Type type) => FindMade(name, type) ?? Stored?.Load(name, type);

    /// <summary>Makes an asset or template created by code loadable by name, like the stored ones.</summary>
    public static void Add(string name, EngineObject asset)
    {
        asset.storedPath ??= name;
        made.Add((name, asset));
    }

    /// <summary>
    /// Releases all loaded assets that nothing refers to. This costs nothing at once: the next garbage collection frees
    /// their memory, and until then they can still be found as they were.
    /// </summary>
    public static EngineOperation ReleaseUnused() => Engine.Current.Operations.Start(new ReleaseOperation());

    internal static EngineObject? FindMade(string name, Type type)
    {
        foreach (var (madeName, asset) in made)
        {
            if (madeName == name && asset.Alive() && Bundle.Part(asset, type) is { } match)
                return match;
        }
        return null;
    }

    static Bundle? OpenStored() => File.Exists(BundleFile) ? Bundle.Open(BundleFile) : null;

    sealed class ReleaseOperation : EngineOperation
    {
        protected internal override void OnFrame()
        {
            foreach (var bundle in Bundle.AllOpen)
                bundle.LetGo();
            Finish();
        }
    }
}
