/// <summary>
/// Compares factory identifiers: a kind, a colon, and what to make. Ignores everything after a second colon.
/// </summary>
public sealed class GameAssetKeyComparer : IEqualityComparer<string>
{
    public bool Equals(string? x, string? y) => x == y || (x != null && y != null && Key(x).SequenceEqual(Key(y)));

    public int GetHashCode(string id) => string.GetHashCode(Key(id));

    static ReadOnlySpan<char> Key(string id)
    {
        var colon = id.IndexOf(':');
        var second = id.IndexOf(':', colon + 1);
        return colon < 0 || second < 0 ? id : id.AsSpan(0, second);
    }
}
