using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// How a secret is stored in a file: encrypted by Windows for the signed-in user, or as its name in the desktop's
/// secret store. Without such a store the secret is written as it is, so only its owner may have access to the file.
/// </summary>
static unsafe partial class StoredSecret
{
    const string ProtectedMark = "protected:";
    const string KeptMark = "kept:";
    const int WithoutAsking = 1;

    /// <param name="name">Has to be unique among all secrets.</param>
    public static string Protect(string name, string secret) =>
        OperatingSystem.IsWindows()
            ? ProtectedMark + Convert.ToBase64String(Crypt(Encoding.UTF8.GetBytes(secret), protect: true))
        : SecretStore.Find()?.TryKeep(name, secret) == true ? KeptMark + name
        : secret;

    public static bool IsPlain(string stored) => !Has(stored, ProtectedMark) && !Has(stored, KeptMark);

    /// <exception cref="CryptographicException">
    /// The secret was stored for another user or on another machine; or the store is locked or doesn't respond.
    /// </exception>
    public static string Reveal(string stored)
    {
        if (IsPlain(stored))
            return stored;
        if (Has(stored, KeptMark))
            return SecretStore.Find()?.TryRead(stored[KeptMark.Length..])
                ?? throw new CryptographicException("The desktop's store of secrets doesn't have it, or is locked");
        if (!OperatingSystem.IsWindows())
            throw new CryptographicException("Only Windows can read this secret");
        try
        {
            return Encoding.UTF8.GetString(
                Crypt(Convert.FromBase64String(stored[ProtectedMark.Length..]), protect: false)
            );
        }
        catch (FormatException error)
        {
            throw new CryptographicException(error.Message, error);
        }
    }

    static bool Has(string stored, string mark) => stored.StartsWith(mark, StringComparison.Ordinal);

    static byte[] Crypt(byte[] bytes, bool protect)
    {
        fixed (byte* start = bytes)
        {
            Blob given = new(bytes.Length, start),
                made = default;
            var result = protect
                ? CryptProtectData(&given, 0, 0, 0, 0, WithoutAsking, &made)
                : CryptUnprotectData(&given, 0, 0, 0, 0, WithoutAsking, &made);
            if (result == 0)
                throw new CryptographicException(Marshal.GetLastPInvokeError());
            var copy = new ReadOnlySpan<byte>(made.Start, made.Length).ToArray();
            Marshal.FreeHGlobal((nint)made.Start);
            return copy;
        }
    }

    [LibraryImport("crypt32", SetLastError = true)]
    private static partial int CryptProtectData(
        Blob* data,
        nint name,
        nint salt,
        nint _,
        nint prompt,
        int flags,
        Blob* made
    );

    [LibraryImport("crypt32", SetLastError = true)]
    private static partial int CryptUnprotectData(
        Blob* data,
        nint name,
        nint salt,
        nint _,
        nint prompt,
        int flags,
        Blob* made
    );

    readonly struct Blob(int length, byte* start)
    {
        public readonly int Length = length;
        public readonly byte* Start = start;
    }
}
