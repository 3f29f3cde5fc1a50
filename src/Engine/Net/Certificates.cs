using System.Net.Security;
using System.Security.Authentication;
using System.Security.Cryptography.X509Certificates;

namespace Vaskel;

/// <summary>Why a server's certificate isn't accepted.</summary>
public enum CertificateFault
{
    None = 0,

    /// <summary>Nobody whom this machine trusts has signed it.</summary>
    Untrusted = 1,
    NotYetValid = 2,
    Expired = 3,

    /// <summary>It belongs to another address.</summary>
    OtherAddress = 4,
}

/// <summary>Decides whether servers are who they say they are.</summary>
public static class Certificates
{
    /// <summary>
    /// A server that shows this certificate is always trusted, since only its owner has the key. Null for none.
    /// </summary>
    public static X509Certificate2? Known { get; set; }

    internal static SocketsHttpHandler Check(SocketsHttpHandler connections)
    {
        connections.SslOptions.RemoteCertificateValidationCallback = static (_, shown, chain, errors) =>
            errors == SslPolicyErrors.None || IsKnown(shown)
                ? true
                : throw new RefusedCertificateException(FaultOf(shown, chain, errors));
        return connections;
    }

    /// <summary><see cref="CertificateFault.None"/> if the transfer failed for another reason.</summary>
    internal static CertificateFault FaultBehind(Exception error) =>
        error.InnerException is RefusedCertificateException refusal ? refusal.Fault : CertificateFault.None;

    static bool IsKnown(X509Certificate? shown) =>
        shown != null && Known is { } known && known.RawDataMemory.Span.SequenceEqual(shown.GetRawCertData());

    static CertificateFault FaultOf(X509Certificate? shown, X509Chain? chain, SslPolicyErrors errors)
    {
        if (errors == SslPolicyErrors.RemoteCertificateNameMismatch)
            return CertificateFault.OtherAddress;
        var isOnlyTime =
            chain?.ChainStatus is [_, ..] faults
            && Array.TrueForAll(faults, static fault => fault.Status == X509ChainStatusFlags.NotTimeValid);
        return !isOnlyTime || shown is not X509Certificate2 { NotBefore: var begin } ? CertificateFault.Untrusted
            : begin > WallClock.UtcNow.ToLocalTime() ? CertificateFault.NotYetValid
            : CertificateFault.Expired;
    }

    sealed class RefusedCertificateException(CertificateFault fault)
        : AuthenticationException($"The server's certificate isn't accepted: {fault}")
    {
        public CertificateFault Fault => fault;
    }
}
