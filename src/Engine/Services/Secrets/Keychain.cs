/*
 * Keeps secrets as generic passwords in the macOS keychain, through direct calls to the Security
 * framework. Every entry shares one service name and is told apart by its account, which is the
 * secret's name. Keep adds an entry or overwrites the one that is there, while Read fetches it or
 * returns null. Status codes that neither method handles itself go to Check, whose exception the
 * base class turns into a warning.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Vaskel;

/// <summary>The store of secrets of macOS.</summary>
sealed unsafe partial class Keychain : SecretStore
{
    const string Security = "/System/Library/Frameworks/Security.framework/Security";
    const int NotFound = -25300;
    const int IsThere = -25299;

    static readonly byte[] service = "Vaskel"u8.ToArray();

    protected override void Keep(string name, string secret)
    {
        var (account, data) = (Encoding.UTF8.GetBytes(name), Encoding.UTF8.GetBytes(secret));
        // With interaction off, a keychain that would have to ask the player returns an error
        // instead. The setting must be turned on again in the finally block, or later reads
        // couldn't ask either.
        Check(SecKeychainSetUserInteractionAllowed(0));
        try
        {
            var result = SecKeychainAddGenericPassword(
                0,
                service.Length,
                service,
                account.Length,
                account,
                data.Length,
                data,
                0
            );
            // Adding doesn't overwrite, so an existing entry is looked up and given the new data.
            if (result == IsThere)
            {
                Check(
                    SecKeychainFindGenericPassword(
                        0,
                        service.Length,
                        service,
                        account.Length,
                        account,
                        null,
                        null,
                        out var item
                    )
                );
                // The result is checked only after the release, so that a failure doesn't leak the
                // item.
                result = SecKeychainItemModifyContent(item, 0, data.Length, data);
                CFRelease(item);
            }
            Check(result);
        }
        finally
        {
            SecKeychainSetUserInteractionAllowed(1);
        }
    }

    protected override string? Read(string name)
    {
        var account = Encoding.UTF8.GetBytes(name);
        int length;
        byte* data;
        var result = SecKeychainFindGenericPassword(
            0,
            service.Length,
            service,
            account.Length,
            account,
            &length,
            &data,
            out var item
        );
        // Tested before Check, because a missing entry is an ordinary answer and not an error.
        if (result == NotFound)
            return null;
        Check(result);
        // The data has no terminating zero, so its length in bytes is needed. It must be decoded
        // before the buffer is freed.
        var secret = Encoding.UTF8.GetString(data, length);
        SecKeychainItemFreeContent(0, data);
        CFRelease(item);
        return secret;
    }

    static void Check(int result)
    {
        if (result != 0)
            throw new InvalidOperationException($"The keychain answers {result}");
    }

    [LibraryImport(Security)]
    private static partial int SecKeychainSetUserInteractionAllowed(byte allowed);

    [LibraryImport(Security)]
    private static partial int SecKeychainAddGenericPassword(
        nint keychain,
        int serviceLength,
        byte[] service,
        int accountLength,
        byte[] account,
        int length,
        byte[] data,
        nint item
    );

    [LibraryImport(Security)]
    private static partial int SecKeychainFindGenericPassword(
        nint keychains,
        int serviceLength,
        byte[] service,
        int accountLength,
        byte[] account,
        int* length,
        byte** data,
        out nint item
    );

    [LibraryImport(Security)]
    private static partial int SecKeychainItemModifyContent(nint item, nint attributes, int length, byte[] data);

    [LibraryImport(Security)]
    private static partial int SecKeychainItemFreeContent(nint attributes, byte* data);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial void CFRelease(nint thing);
}
