/// <summary>A named behaviour string that other behaviour strings can include.</summary>
public sealed class AIBehaviourData
{
    public string aiKey = ""; // in lower case
    public string aiString = ""; // replaces the name literally, so a "|" in it also splits the text around the name
}

// Presets, and behaviour strings that include them or offer alternatives.
public sealed partial class AIBrainManager
{
    // Presets that include each other would grow for ever.
    const int MostPasses = 16;
    const int MostLetters = 100_000;

    readonly Dictionary<string, string> behaviourPresetsDictionary = [];

    public int EnumerateData() => 1;

    public void LoadData() => DataTable.Request<AIBehaviourData>("AIBehaviour.JSON", SetPresets);

    /// <summary>Replaces all presets. If two have the same name, the first one counts.</summary>
    public void SetPresets(List<AIBehaviourData> presets)
    {
        behaviourPresetsDictionary.Clear();
        foreach (var preset in presets)
            behaviourPresetsDictionary.TryAdd(preset.aiKey, preset.aiString);
    }

    /// <summary>Empty if there is no preset with that name.</summary>
    public string GetBehaviourPreset(string presetName)
    {
        if (behaviourPresetsDictionary.TryGetValue(presetName.ToLowerInvariant(), out var text))
            return text;
        Log.Warning($"[AI] There is no preset \"{presetName}\"; the rest of its behaviour string is used");
        return "";
    }

    /// <summary>Turns behaviour strings into candidates without presets or alternatives.</summary>
    /// <param name="sourceName">The strings' origin, for the log.</param>
    public void DecodeAIStrings(ref List<string> aiList, string sourceName)
    {
        for (var pass = 0; pass < MostPasses && aiList.Sum(text => (long)text.Length) < MostLetters; pass++)
        {
            aiList = [.. aiList.SelectMany(Alternatives)];
            var hadPresets = aiList.Exists(text => Terms(text).Any(IsPreset));
            aiList = aiList.ConvertAll(text => Join(Terms(text).Select(Expand)));
            if (!hadPresets)
                return;
        }
        Log.Error($"[AI] The presets of \"{sourceName}\" lead back to themselves; those that are left are dropped");
        aiList = [.. aiList.SelectMany(Alternatives).Select(text => Join(Terms(text).Where(term => !IsPreset(term))))];
    }

    static string[] Alternatives(string text) =>
        text.Contains('|')
            ? text.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            : [text];

    static string[] Terms(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    // The last term also gets a blank, because searches for a token expect a blank or a colon after it.
    static string Join(IEnumerable<string> terms) => string.Concat(terms.Select(term => term + " "));

    static bool IsPreset(string term) => term.StartsWith(AIBrain.presetPrefix, StringComparison.Ordinal);

    string Expand(string term) => IsPreset(term) ? GetBehaviourPreset(term[AIBrain.presetPrefix.Length..]) : term;
}
