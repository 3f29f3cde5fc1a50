using System.Security.Cryptography;

/// <summary>AES with one key and one initialisation vector. Any thread may use it.</summary>
public sealed class Cipher(byte[] key, byte[] iv)
{
    public byte[] Encrypt(ReadOnlySpan<byte> plain)
    {
        using var aes = Create();
        return aes.EncryptCbc(plain, iv, PaddingMode.ANSIX923);
    }

    /// <exception cref="CryptographicException">The bytes are truncated, or their padding is wrong.</exception>
    public byte[] Decrypt(ReadOnlySpan<byte> encrypted)
    {
        using var aes = Create();
        return aes.DecryptCbc(encrypted, iv, PaddingMode.ANSIX923);
    }

    Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
