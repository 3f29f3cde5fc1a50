namespace Vaskel.Content;

/// <summary>
/// Content that is installed together, as one package. The content build finds every class that derives from this one;
/// adding one is enough.
/// </summary>
/// <param name="madeBy">The folders of source code that it depends on, below that of all sources.</param>
public abstract class Pack(string id, params string[] madeBy)
{
    public string Id => id;

    public IReadOnlyList<string> MadeBy => madeBy;

    public abstract void Fill(PackWriter pack);
}
