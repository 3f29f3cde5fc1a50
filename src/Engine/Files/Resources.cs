namespace Vaskel;

/// <summary>The assets that come with the program, found by name and type, and those that code adds to them.</summary>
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

    /// <summary>Open from its first use on; none where a program comes without resources.</summary>
    internal static Bundle? Stored => stored.Value;

    public static T? Load<T>(string name)
        where T : class => Load(name, typeof(T)) as T;

    public static EngineObject? Load(string name, Type type) => FindMade(name, type) ?? Stored?.Load(name, type);

    /// <summary>Lets an asset or template that code has made be loaded by name like the stored ones.</summary>
    public static void Add(string name, EngineObject asset)
    {
        asset.storedPath ??= name;
        made.Add((name, asset));
    }

    /// <summary>
    /// Lets go of all loaded assets that nothing refers to. It costs nothing at once: their memory comes back with the
    /// next garbage collection, and one that is asked for before then is found as it was.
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
