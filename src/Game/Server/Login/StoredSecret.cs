using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// The form in which a secret is kept in a file. Windows encrypts it for the signed-in user; elsewhere it stays as it is,
/// and the file has to be its owner's alone.
/// </summary>
static unsafe partial class StoredSecret
{
    const string ProtectedMark = "protected:";
    const int WithoutAsking = 1;

    public static string Protect(string secret) =>
        OperatingSystem.IsWindows()
            ? ProtectedMark + Convert.ToBase64String(Crypt(Encoding.UTF8.GetBytes(secret), protect: true))
            : secret;

    public static bool IsPlain(string stored) => !stored.StartsWith(ProtectedMark, StringComparison.Ordinal);

    /// <exception cref="CryptographicException">It was protected for another user, or on another machine.</exception>
    public static string Reveal(string stored)
    {
        if (IsPlain(stored))
            return stored;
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
