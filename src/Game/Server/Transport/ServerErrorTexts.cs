/*
 * Translates between error types and the words that stand for them in server messages, so that
 * sender and receiver share one table. The table is written once, from type to words, and the
 * reverse lookup is built from it when the class is first used. Both directions therefore agree as
 * long as no two types share the same words.
 */
using static ServerDataManager;

/// <summary>The words with which the server names an error, before the colon in its message.</summary>
public static class ServerErrorTexts
{
    static readonly Dictionary<ServerErrorType, string> texts = new()
    {
        [ServerErrorType.NetworkError] = "Network error",
        [ServerErrorType.ServerRefused] = "Server refused",
        [ServerErrorType.TimeOut] = "Retry timeout",
        [ServerErrorType.UserCancel] = "User cancel",
        [ServerErrorType.MultipleActiveLogIns] = "Already logged in",
        [ServerErrorType.ForcedUpdate] = "Forced update",
        [ServerErrorType.MalformedData] = "Malformed data",
        [ServerErrorType.ServerMaintenance] = "Server maintenance",
        [ServerErrorType.KickedFromCartel] = "Kicked from cartel",
        [ServerErrorType.DataUpdate] = "Data update",
        [ServerErrorType.ProfileError4] = "ProfileError4",
        [ServerErrorType.ProfileError5] = "ProfileError5",
        [ServerErrorType.ProfileError7] = "ProfileError7",
        [ServerErrorType.AppStoreError] = "AppStoreError",
        [ServerErrorType.ChatRoomDeleted] = "Room deleted",
        [ServerErrorType.ProfileBlocked] = "Profile blocked",
        [ServerErrorType.DeviceUnsupported] = "Device unsupported",
        [ServerErrorType.NoConnection] = "No connection",
        [ServerErrorType.Portal] = "Possible portal",
        [ServerErrorType.GracefulFail] = "GracefulFail",
        [ServerErrorType.BeingAttacked] = "BeingAttacked",
        [ServerErrorType.ForceNewProfile] = "ForceNewProfile",
        [ServerErrorType.KeyChanged] = "Key changed",
        [ServerErrorType.DiskFull] = "Disk full",
    };

    /// <summary>
    /// Has to stay below the table it reads, because static fields are initialised from top to
    /// bottom. Words used twice would make this throw, and the class would then be unusable.
    /// </summary>
    static readonly Dictionary<string, ServerErrorType> types = texts.ToDictionary(
        static entry => entry.Value,
        static entry => entry.Key
    );

    /// <summary>
    /// Throws KeyNotFoundException for a type without an entry, so a new type needs its words
    /// above.
    /// </summary>
    public static string Of(ServerErrorType type) => texts[type];

    /// <summary>Unknown words count as a refusal.</summary>
    public static ServerErrorType TypeOf(string text) => types.GetValueOrDefault(text, ServerErrorType.ServerRefused);
}
