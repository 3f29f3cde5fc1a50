/*
 * Puts a TLS endpoint with a self-signed certificate in front of a plain TCP server. The
 * constructor makes the certificate and starts accepting; each connection is then decrypted and
 * copied in both directions to the server behind, until one side ends.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Vaskel.Tests.Server;

/// <summary>Stands before a server and speaks TLS for it, with a certificate that nobody vouches for.</summary>
sealed class SelfMadeHost : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free one, so Address names the real port only after Start.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Uri server;

    public SelfMadeHost(Uri server)
    {
        this.server = server;
        using var key = RSA.Create();
        var request = new CertificateRequest("CN=anna", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        Certificate = request.CreateSelfSigned(DateTimeOffset.UnixEpoch, new(2099, 1, 1, 0, 0, 0, TimeSpan.Zero));
        listener.Start();
        // Not awaited: the loop runs beside the test until Dispose stops the listener and the
        // pending accept fails.
        _ = Serve();
    }

    public X509Certificate2 Certificate { get; }

    public string Address => $"https://{listener.LocalEndpoint}/";

    public void Dispose() => listener.Dispose();

    async Task Serve()
    {
        while (true)
            _ = Forward(await listener.AcceptTcpClientAsync());
    }

    async Task Forward(TcpClient game)
    {
        using var open = game;
        using var secret = new SslStream(game.GetStream());
        await secret.AuthenticateAsServerAsync(Certificate);
        using var behind = new TcpClient(server.Host, server.Port);
        // As soon as one direction ends, the method returns and its usings close both connections.
        await Task.WhenAny(secret.CopyToAsync(behind.GetStream()), behind.GetStream().CopyToAsync(secret));
    }
}
