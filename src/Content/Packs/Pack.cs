namespace Vaskel.Content;

/// <summary>
/// Content that is built together. The content build finds every class that derives from this one, and rebuilds it when
/// code that it runs has changed.
/// </summary>
public abstract class Pack(string id)
{
    /// <summary>The package that every player downloads at the first start.</summary>
    public const string CommonPackage = "common";

    public static IReadOnlyList<Pack> All { get; } =
    [
        .. typeof(Pack)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Pack)) && !type.IsAbstract)
            .Select(type => (Pack)Activator.CreateInstance(type)!)
            .OrderBy(pack => pack.Id, StringComparer.Ordinal),
    ];

    public string Id => id;

    /// <summary>Whether the game needs the pack before the server answers. It is then a local package.</summary>
    public virtual bool ShipsWithProgram => false;

    /// <summary>The package that the game installs it with. A region's id names what comes with that region.</summary>
    public virtual string Package => ShipsWithProgram ? Id : CommonPackage;

    /// <summary>The hand-written tables whose changes rebuild the pack; null for all of them.</summary>
    public virtual IEnumerable<string>? Tables => null;

    public abstract void Fill(PackWriter pack);
}
