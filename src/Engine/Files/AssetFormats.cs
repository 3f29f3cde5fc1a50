namespace Vaskel;

/// <summary>Maps file extensions to types of asset. Any other file is a <see cref="TextAsset"/>.</summary>
static class AssetFormats
{
    public const string Scene = ".scene";
    public const string Template = ".template";

    /// <summary>A data asset as text.</summary>
    public const string Data = ".asset";

    public const string Text = ".txt";

    static readonly List<AssetFormat> all =
    [
        .. TypeNames
            .All.Where(type => type.IsSubclassOf(typeof(AssetFormat)) && !type.IsAbstract)
            .Select(type => (AssetFormat)Activator.CreateInstance(type, nonPublic: true)!),
    ];

    public static AssetFormat? For(Type assetType) => all.Find(format => format.AssetType == assetType);

    public static AssetFormat? For(string extension) => all.Find(format => format.Extension == extension);

    public static string ExtensionOf(EngineObject thing) =>
        thing switch
        {
            SceneObject => Template,
            TextAsset => Text,
            _ => For(thing.GetType())?.Extension ?? Data,
        };

    /// <summary>False for objects that only a running program has, such as the picture that a camera draws.</summary>
    public static bool CanStore(EngineObject thing) =>
        ExtensionOf(thing) != Data || thing.GetType().GetConstructor(Type.EmptyTypes) != null;

    /// <summary>Whether a file with that extension can hold an object of the type.</summary>
    public static bool MayHold(string extension, Type type) =>
        extension switch
        {
            Scene => false,
            Template => type.IsAssignableFrom(typeof(SceneObject)) || !type.IsAssignableTo(typeof(Asset)),
            Data => !type.IsAssignableTo(typeof(SceneObject)) && !type.IsAssignableTo(typeof(Component)),
            _ => type.IsAssignableFrom(For(extension)?.AssetType ?? typeof(TextAsset)),
        };
}
