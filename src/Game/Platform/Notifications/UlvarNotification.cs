/// <summary>The notification through which the player returned to the game.</summary>
public sealed record UlvarNotification(
    UlvarNotification.Type PushType,
    bool ReceivedAtLaunch,
    IReadOnlyDictionary<string, string>? UserInfo
)
{
    public enum Type
    {
        Local = 0,
        Remote = 1,
    }

    public string ID => this["ID"] ?? "Unknown";

    /// <summary>
    /// Null for a missing key as well as for a missing payload, so callers needn't tell the two
    /// apart.
    /// </summary>
    public string? this[string key] => UserInfo?.GetValueOrDefault(key);

    /// <summary>
    /// Only a "NO_DISPATCH" of exactly "1" holds a notification back; without that entry the
    /// indexer gives null, which counts as permission.
    /// </summary>
    public bool CanBeDispatched() => UserInfo != null && this["NO_DISPATCH"] != "1";

    public override string ToString() =>
        $"[UlvarNotification] ID={ID}; Type={PushType}; Launched={ReceivedAtLaunch}; userInfo="
        + (UserInfo == null ? "<none>" : string.Concat(UserInfo.Select(static pair => $"<{pair.Key}={pair.Value}> ")));
}
