using System.Text;

/// <summary>Which server the game plays with.</summary>
/// <param name="Addresses">Each ends in a slash. Starts try them in turn until one of them has booted.</param>
/// <param name="IdentityTag">Names the file of the player's identity, so that no server learns another one's secret.</param>
public sealed record ServerSettings(string[] Addresses, string IdentityTag)
{
    const int TagDigits = 16;

    public Protocol Protocol { get; init; } = Protocol.Installed;

    /// <summary>It runs inside the program, and its players lie in the player's own folder.</summary>
    public bool IsOwnServer { get; private init; }

    /// <summary>For the server inside the program, which is the same one at whatever port it listens.</summary>
    public static ServerSettings Embedded(string address) =>
        new([WithSlash(address)], "Embedded") { IsOwnServer = true };

    /// <param name="addresses">All of one server. The first one stands for it, so it shouldn't change.</param>
    /// <param name="allowHttp">The player accepts that others on the network can read along.</param>
    /// <exception cref="ArgumentException">An address can't be used; the message says why, for the player.</exception>
    public static ServerSettings Remote(IEnumerable<string> addresses, bool allowHttp)
    {
        string[] roots = [.. addresses.Select(address => Checked(address, allowHttp))];
        return new ServerSettings(roots, Protocol.Digest(Encoding.UTF8.GetBytes(roots[0]))[..TagDigits]);
    }

    static string Checked(string address, bool allowHttp)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            throw new ArgumentException($"{address} is no server's address: it has to begin with https://");
        if (uri.Scheme == "http" && !uri.IsLoopback && !allowHttp)
            throw new ArgumentException($"{address} is not encrypted: use https://, or add --allow-http");
        return WithSlash(uri.GetLeftPart(UriPartial.Path));
    }

    static string WithSlash(string address) => address.TrimEnd('/') + "/";
}
