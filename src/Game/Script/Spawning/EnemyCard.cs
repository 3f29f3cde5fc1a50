/*
 * Reads one card line on demand: the constructor keeps the text, and most properties search it
 * again through Text, Number or Whole whenever they are read. Only weaponIDs and expandedAIStrings
 * are worked out once, in the constructor. A missing key or unreadable number gives an empty text
 * or 0, not an exception.
 */
using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>One line of a deck: "enemy:id|KEY:value|KEY:value". Spawns use its name, weapons and equipment.</summary>
public sealed partial class EnemyCard
{
    public EnemyCard(string enemyDef)
    {
        // Must come first, because aiType and aiModifier below read from it.
        definitionString = enemyDef;
        // Takes only the first unbroken run of weapons, each without what follows its colon:
        // "|WEP:a:2|WEP:b|H:5|WEP:c" gives a and b.
        weaponIDs =
        [
            .. FirstRunOfWeapons().Match(enemyDef).Groups[1].Captures.Select(weapon => weapon.Value.Split(':')[0]),
        ];
        List<string> behaviours =
        [
            $"{AIBrain.AsPreset(aiType.Trim().ToLowerInvariant())} {aiModifier.Replace('>', ':')}",
        ];
        AIBrainManager.Instance.DecodeAIStrings(ref behaviours, enemyDef);
        behaviours.ForEach(AIBrainManager.Instance.CacheActionParameters);
        expandedAIStrings = behaviours;
    }

    public string definitionString { get; }

    public List<string> weaponIDs { get; }

    public List<string> expandedAIStrings { get; }

    /// <summary>The id of the enemy's definition.</summary>
    public string name => Text("enemy:");

    public string equipment => Text("|EQP:");

    /// <summary>
    /// TokenizeEnemyDeck appends this and the level to the end of the line, so a value that the
    /// card itself has, which comes earlier, wins.
    /// </summary>
    public string defDeck => Text("|DFDK:");

    public int level => Whole("|LVL:");

    public string aiType => Text("|AI:");

    /// <summary>Part of a behaviour string, with ">" instead of colons.</summary>
    public string aiModifier => Text("|AIMOD:");

    public string damageWeaponString => Text("|DMG:");

    public float aggression => Whole("|AGG:");

    public float scale => Number("|SC:");

    /// <summary>In percent.</summary>
    public float frequency => Number("|FRQ:") * 100;

    public float DPSMin => Number("|DPS:");

    public float DPSMax => Number("|DPS2:") is > 0 and var most ? most : DPSMin;

    public float HPMin => Number("|H:");

    public float HPMax => HPMin;

    public float armour => Number("|ARM:");

    /// <summary>
    /// "|CSC:3|CNS:1" gives 3. Without CSC, only a CNS of exactly 1 counts, so "|CNS:2" gives 0.
    /// </summary>
    public int consumeCount =>
        Whole("|CSC:") is not 0 and var count ? count
        : Whole("|CNS:") == 1 ? 1
        : 0;

    [GeneratedRegex(@"(?:\|WEP:([^\|]+)){1,100}")]
    private static partial Regex FirstRunOfWeapons();

    // If a key appears twice, the first one counts.
    string Text(string key) =>
        definitionString.IndexOf(key, StringComparison.Ordinal) is >= 0 and var at
            ? definitionString[(at + key.Length)..].Split('|', ':')[0]
            : "";

    float Number(string key) => float.TryParse(Text(key), CultureInfo.InvariantCulture, out var number) ? number : 0;

    int Whole(string key) => int.TryParse(Text(key), CultureInfo.InvariantCulture, out var whole) ? whole : 0;
}
