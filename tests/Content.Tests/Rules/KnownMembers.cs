/*
 * Walks the JSON of the shipped tables side by side with the C# types that they are read into.
 * Check takes the files whose names are keys of Tables and hands each parsed root with its type to
 * Unknown, which goes down through arrays and records and yields a fault for a member without a
 * counterpart. A file whose name isn't in the map passes without a fault.
 */
using System.Text.Json;

namespace Vaskel.Content.Tests;

/// <summary>The game ignores members of a table that it doesn't know, so a slip of the pen would go unnoticed.</summary>
sealed class KnownMembers : ContentRule
{
    /// <summary>
    /// The type has to match the root of the JSON: a list for an array, since Unknown asks for the
    /// element type as soon as it meets one, and a record for an object. The names are compared
    /// with their case.
    /// </summary>
    public static readonly Dictionary<string, Type> Tables = new()
    {
        ["AllTheCards2.JSON"] = typeof(AllTheCards),
        ["AIBehaviour.JSON"] = typeof(List<AIBehaviourData>),
        ["EnemyDefsNew.JSON"] = typeof(List<EnemyDefinition>),
        ["EnemyDecks.JSON"] = typeof(List<EnemyDeckSet>),
        ["Faction.JSON"] = typeof(List<FactionData>),
        [MissionManager.CampaignFile] = typeof(List<MetaCampaignData>),
        ["RegionSHP.JSON"] = typeof(List<MetaMissionData>),
        [MissionManager.EnemyScoringFile] = typeof(List<EnemyScoringData>),
        [MissionManager.KillingSpreeFile] = typeof(List<KillingSpreeData>),
        [TutorialManager.FileName] = typeof(List<TutorialManager.TutorialData>),
        [DataFiles.StarBar] = typeof(List<StarBarManager.RegionRewardInfo>),
        [LevelData.FileName] = typeof(List<LevelDefinitionData>),
        ["VaskelWeaponTypeSettings.JSON"] = typeof(List<WeaponTypeSettings>),
        ["ProjectileDefs.JSON"] = typeof(List<ProjectileDef>),
        ["BuffDefinitions.JSON"] = typeof(List<BuffDefinition>),
        ["LanguageInfo.JSON"] = typeof(List<LanguageManager.LanguageInfo>),
        ["SystemLanguageMap.JSON"] = typeof(List<LanguageManager.SystemLanguageInfo>),
    };

    /// <summary>
    /// Reads lazily: a file is parsed only when the caller gets to it.
    /// </summary>
    public override IEnumerable<string> Check(ShippedContent content) =>
        from file in content.FileNames.Where(Tables.ContainsKey)
        from fault in Unknown(JsonElement.Parse(content.Text(file)), Tables[file])
        select $"{file}: {fault}";

    /// <summary>
    /// A member that is found takes its declared type along into the recursion. An unknown one is
    /// reported once and its value isn't entered. Plain values, and objects whose type is no
    /// record, yield nothing.
    /// </summary>
    static IEnumerable<string> Unknown(JsonElement value, Type type) =>
        value.ValueKind switch
        {
            JsonValueKind.Array => value
                .EnumerateArray()
                .SelectMany(item => Unknown(item, AuthoredType.ElementType(type)!)),
            JsonValueKind.Object when AuthoredType.IsRecord(type) => value
                .EnumerateObject()
                .SelectMany(member =>
                    AuthoredType.Of(type).Find(member.Name) is { } known
                        ? Unknown(member.Value, known.Type)
                        : [$"{type.Name} has no \"{member.Name}\""]
                ),
            _ => [],
        };
}
