using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vaskel.GameServer;

/// <summary>One entry of the campaign's table.</summary>
sealed record Region(int region, string regionID)
{
    // Where two of them name the same mission, the first counts.
    static readonly string[] types =
    [
        "story",
        "path",
        "arena",
        "challenge",
        "vehicle",
        "pvp",
        "rifle",
        "automatic",
        "pistol",
        "shotgun",
        "boss",
    ];

    /// <summary>Among them the key of the region's mission of each type.</summary>
    [JsonExtensionData]
    public Dictionary<string, JsonElement> Columns { get; set; } = [];

    public string TypeOf(string missionKey) =>
        Array.Find(
            types,
            type =>
                Columns.TryGetValue(type == "pvp" ? "pvpMission" : $"{type}Missions", out var key)
                && key.ToString() == missionKey
        ) ?? "unknown";
}
