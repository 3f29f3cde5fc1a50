using System.Text;

/// <summary>The server that the game uses.</summary>
/// <param name="Addresses">Each ends in a slash. Starts try them in turn until a boot succeeds.</param>
/// <param name="IdentityTag">Part of the identity file's name, so that no server learns another one's secret.</param>
public sealed record ServerSettings(string[] Addresses, string IdentityTag)
{
    const int TagDigits = 16;

    public Protocol Protocol { get; init; } = Protocol.Installed;

    /// <summary>Whether the server runs inside the program, with its data in the player's own folder.</summary>
    public bool IsOwnServer { get; private init; }

    /// <summary>For the server inside the program, which is the same whatever its port.</summary>
    public static ServerSettings Embedded(string address) =>
        new([WithSlash(address)], "Embedded") { IsOwnServer = true };

    /// <param name="addresses">All belong to one server. The first identifies it, so it shouldn't change.</param>
    /// <param name="allowHttp">Whether the player accepts that others on the network can read the traffic.</param>
    /// <exception cref="ArgumentException">An address can't be used; the message tells the player why.</exception>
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
