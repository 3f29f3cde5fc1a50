namespace Vaskel.Content;

/// <summary>
/// Content that is built together. The content build finds every class that derives from this one, and builds it again
/// when code that it runs has changed; adding one is enough.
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

    /// <summary>True for what is needed before the server has answered. It is a local package of its own.</summary>
    public virtual bool ShipsWithProgram => false;

    /// <summary>What the game installs it with. A region's id names the package that comes when that region is reached.</summary>
    public virtual string Package => ShipsWithProgram ? Id : CommonPackage;

    /// <summary>The hand-written tables that it is rebuilt for, if it reads any; none for all of them.</summary>
    public virtual IEnumerable<string>? Tables => null;

    public abstract void Fill(PackWriter pack);
}
