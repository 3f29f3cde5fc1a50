/*
 * Turns the words of the command line into one record. Read takes the option at the front and
 * hands the remaining words to itself, down to an empty list, which gives the defaults; each
 * caller then lays its own value over that result. So the first of two equal options wins, while
 * --server puts its address in front of the later ones and thereby keeps the typed order. An
 * unknown word, or a last option without its value, ends in an ArgumentException.
 */
using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Vaskel.Client;

/// <summary>What the command line asks for.</summary>
sealed record Options
{
    /// <summary>
    /// Also ends the message about a word that isn't understood. The program answers --help with it
    /// before Read sees the words, so Read has no case for that.
    /// </summary>
    public const string Usage = """
        play [--size WIDTHxHEIGHT] [--full-screen] [--server ADDRESS [--allow-http]] [--certificate FILE]
             [--background] [--report] [--requests]
          --server        plays with others on that server, instead of on the game's own; once for each address it has
          --certificate   trusts the server that has this certificate, such as one that its host has made himself
          --background    doesn't pause when the window loses its focus
          --report        writes the whole log, and what is on the screen
          --requests      for developers: sends to the server what is typed in the terminal, such as "help", and writes the log
        """;

    public Vector2? Size { get; private init; }
    public bool FullScreen { get; private init; }

    /// <summary>The server's addresses; empty for the game's own server.</summary>
    public ImmutableArray<string> Server { get; private init; } = [];
    /// <summary>
    /// Matters only together with Server: without an address, Play never makes the remote settings
    /// that take it.
    /// </summary>
    public bool AllowHttp { get; private init; }
    public X509Certificate2? Certificate { get; private init; }
    public bool InBackground { get; private init; }
    public bool Report { get; private init; }
    /// <summary>
    /// Also keeps the game running without the focus, and starts the game's own server in developer
    /// mode.
    /// </summary>
    public bool Requests { get; private init; }

    /// <exception cref="ArgumentException">The message says what is wrong, for the player.</exception>
    public static Options Read(ReadOnlySpan<string> words) =>
        words switch
        {
            [] => new Options(),
            ["--size", var size, .. var rest] => Read(rest) with { Size = ReadSize(size) },
            ["--full-screen", .. var rest] => Read(rest) with { FullScreen = true },
            ["--server", var address, .. var rest] when Read(rest) is var options => options with
            {
                Server = [address, .. options.Server],
            },
            ["--allow-http", .. var rest] => Read(rest) with { AllowHttp = true },
            ["--certificate", var file, .. var rest] => Read(rest) with { Certificate = ReadCertificate(file) },
            ["--background", .. var rest] => Read(rest) with { InBackground = true },
            ["--report", .. var rest] => Read(rest) with { Report = true },
            ["--requests", .. var rest] => Read(rest) with { Requests = true },
            _ => throw new ArgumentException($"{words[0]} is not understood.\n{Usage}"),
        };

    /// <summary>
    /// "1920x1080" splits into two numbers that must each fit a ushort. "1920", "1x2x3" and "-5x10"
    /// fail before the product is taken; "0x1080" fails because its product is 0.
    /// </summary>
    static Vector2 ReadSize(string size) =>
        size.Split('x') is [var across, var down]
        && ushort.TryParse(across, out var width)
        && ushort.TryParse(down, out var height)
        && width * height > 0
            ? new Vector2(width, height)
            : throw new ArgumentException($"{size} is no size: write it as 1920x1080");

    static X509Certificate2 ReadCertificate(string file)
    {
        try
        {
            return X509CertificateLoader.LoadCertificateFromFile(file);
        }
        catch (Exception error) when (error is CryptographicException or IOException or UnauthorizedAccessException)
        {
            // The program catches ArgumentException and prints its message, so a bad file ends the
            // start with a reason instead of a stack trace.
            throw new ArgumentException($"{file} can't be read as a certificate: {error.Message}");
        }
    }
}
