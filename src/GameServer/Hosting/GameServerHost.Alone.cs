/*
 * Builds the web server for a program of its own and starts listening. StartAloneAsync passes
 * BuildAlone on as the way to build, and Open later calls Listen, which the server inside the game
 * goes through as well. Listen turns the usual certificate mistakes into a ServerStartException
 * that says what to do; other errors go up to StartAsync, which wraps them.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Vaskel.GameServer;

// The addresses, the certificate and the log of a server that is a program of its own.
partial class GameServerHost
{
    /// <summary>
    /// Both names are settings of Kestrel and also options of the command line, which is why the
    /// messages below can quote them with two dashes.
    /// </summary>
    const string CertificateFile = "Kestrel:Certificates:Default:Path";
    const string KeyFile = "Kestrel:Certificates:Default:KeyPath";

    static WebApplication BuildAlone(WebApplicationBuilder builder)
    {
        // A slim builder leaves HTTPS out, and then https addresses and certificate settings would
        // fail without this.
        builder.WebHost.UseKestrelHttpsConfiguration();
        // Below warnings ASP.NET would log every address, and addresses contain the requests.
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning);
        // The longer category beats the filter above, so even warnings and errors from here are
        // dropped.
        builder.Logging.AddFilter("Microsoft.AspNetCore.Hosting.Diagnostics", LogLevel.None);
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.None); // we say ourselves why it can't start
        var web = builder.Build();
        var log = web.Services.GetRequiredService<ILoggerFactory>().CreateLogger("Vaskel");
        // Sends the server's own lines through ASP.NET Core's logger, so that its settings apply
        // to them. The text is passed as an argument, since braces in it would otherwise be read
        // as placeholders.
        Log.Written += line =>
            log.Log(
                line.Kind switch
                {
                    LogKind.Information => LogLevel.Information,
                    LogKind.Warning => LogLevel.Warning,
                    _ => LogLevel.Error,
                },
                "{Text}",
                line.Kind == LogKind.Exception ? line.Trace : line.Text
            );
        return web;
    }

    /// <exception cref="ServerStartException">It can't listen there with this certificate.</exception>
    static async Task Listen(WebApplication web)
    {
        var (certificate, key) = (web.Configuration[CertificateFile], web.Configuration[KeyFile]);
        try
        {
            await web.StartAsync();
        }
        catch (InvalidOperationException error) when (certificate == null && IsSecure(web.Configuration))
        {
            throw new ServerStartException(
                $"An address with https:// needs a certificate: add --{CertificateFile} FILE, and for its key --{KeyFile} FILE",
                error
            );
        }
        catch (CryptographicException error) when (certificate != null)
        {
            throw new ServerStartException(
                $"{certificate} can't be used as the certificate, with {key} as its key: {error.Message.TrimEnd('.')}. Are the two swapped?",
                error
            );
        }
        // Only warns, and the server goes on running. A file whose expiry can't be read gives no
        // warning.
        if (certificate != null && ExpiryOf(certificate) is { } expiry && expiry < WallClock.UtcNow)
            Log.Warning(
                $"[SERVER] {certificate} has expired on {expiry:yyyy-MM-dd}, and games refuse it until it is renewed"
            );
    }

    /// <summary>
    /// Looks only at the endpoints section, where CommandLine also puts the addresses from --urls.
    /// </summary>
    static bool IsSecure(IConfiguration settings) =>
        settings
            .GetSection(CommandLine.Endpoints)
            .GetChildren()
            .Any(static endpoint => endpoint["Url"]?.StartsWith("https:", StringComparison.OrdinalIgnoreCase) == true);

    /// <summary>Null if the file can't be read without its password.</summary>
    static DateTime? ExpiryOf(string file)
    {
        try
        {
            using var certificate = X509CertificateLoader.LoadCertificateFromFile(file);
            // NotAfter is in local time, and the caller compares it with UTC.
            return certificate.NotAfter.ToUniversalTime();
        }
        catch (CryptographicException)
        {
            return null;
        }
    }
}
