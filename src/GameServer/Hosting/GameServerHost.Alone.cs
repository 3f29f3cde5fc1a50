using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Vaskel.GameServer;

/// <summary>The addresses, the certificate and the log of a server that is a program of its own.</summary>
partial class GameServerHost
{
    const string Endpoints = "Kestrel:Endpoints";
    const string CertificateFile = "Kestrel:Certificates:Default:Path";
    const string KeyFile = "Kestrel:Certificates:Default:KeyPath";

    static WebApplication BuildAlone(WebApplicationBuilder builder)
    {
        TurnAddressesIntoEndpoints(builder.Configuration);
        builder.WebHost.UseKestrelHttpsConfiguration();
        // Below warnings ASP.NET would log every address, and addresses contain the requests.
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning);
        builder.Logging.AddFilter("Microsoft.AspNetCore.Hosting.Diagnostics", LogLevel.None);
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.None); // we say ourselves why it can't start
        var web = builder.Build();
        var log = web.Services.GetRequiredService<ILoggerFactory>().CreateLogger("Vaskel");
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

    /// <summary>Only endpoints take up a certificate that is renewed while the server runs.</summary>
    static void TurnAddressesIntoEndpoints(ConfigurationManager settings)
    {
        var addresses =
            settings[WebHostDefaults.ServerUrlsKey]?.Split(';', StringSplitOptions.RemoveEmptyEntries) ?? [];
        for (var i = 0; i < addresses.Length; i++)
            settings[$"{Endpoints}:Address{i}:Url"] = addresses[i];
        settings[WebHostDefaults.ServerUrlsKey] = null;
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
                $"{certificate} and {key} are no certificate and its key, in this order: {error.Message}",
                error
            );
        }
        if (certificate != null && ExpiryOf(certificate) is { } expiry && expiry < WallClock.UtcNow)
            Log.Warning(
                $"[SERVER] {certificate} has expired on {expiry:yyyy-MM-dd}, and games refuse it until it is renewed"
            );
    }

    static bool IsSecure(IConfiguration settings) =>
        settings
            .GetSection(Endpoints)
            .GetChildren()
            .Any(static endpoint => endpoint["Url"]?.StartsWith("https:", StringComparison.OrdinalIgnoreCase) == true);

    /// <summary>Null if the file can't be read without its password.</summary>
    static DateTime? ExpiryOf(string file)
    {
        try
        {
            using var certificate = X509CertificateLoader.LoadCertificateFromFile(file);
            return certificate.NotAfter.ToUniversalTime();
        }
        catch (CryptographicException)
        {
            return null;
        }
    }
}
