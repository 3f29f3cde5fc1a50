using System.Text.RegularExpressions;

/// <summary>The key to a profile, as one word that the player can paste.</summary>
public readonly partial record struct ProfileKey(string Profile, string Secret)
{
    /// <summary>Finds the key in a text that the player has copied; null if there is none.</summary>
    public static ProfileKey? In(string? text) =>
        Pattern.Match(text ?? "") is { Success: true, Groups: [_, var profile, var secret] }
            ? new ProfileKey(profile.Value, secret.Value)
            : null;

    public override string ToString() => $"{Profile}-{Secret}";

    [GeneratedRegex(@"\b([0-9a-f]{32})-([0-9a-f]{32})\b")]
    private static partial Regex Pattern { get; }
}
