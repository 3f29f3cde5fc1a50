namespace Ulvar;

public sealed partial class AssetList
{
    const string SetStart = "fallback:";

    /// <summary>Replaces the stand-ins with those that the lines describe.</summary>
    public void BuildAssetFallbacks(string[]? rawLines) => assetFallbacks = BuildAssetFallbackList(rawLines);

    /// <summary>
    /// Reads sets of lines: "fallback:" and the stand-in, then any key, a colon and the root pattern, then one pattern
    /// on each line. Ignores everything before the first set.
    /// </summary>
    public List<AssetFallbackSet> BuildAssetFallbackList(string[]? rawLines)
    {
        var sets = new List<AssetFallbackSet>();
        var lines = rawLines ?? [];
        for (var next = AssetFallbackSet.NextStart(lines, 0); next < lines.Length; )
        {
            var set = new AssetFallbackSet();
            next = set.Parse(lines, next);
            if (set.fallbackAsset.Length > 0)
                sets.Add(set);
        }
        return sets;
    }

    /// <summary>An asset that stands in for missing ones whose paths match.</summary>
    public sealed class AssetFallbackSet
    {
        // Both in lower case.
        public string fallbackAsset = "";
        public string rootPattern = "";
        public readonly List<string> matchingPatterns = [];

        /// <summary>Reads the set that starts at an index, and returns the start of the next one.</summary>
        public int Parse(string[] rawLines, int index)
        {
            var end = NextStart(rawLines, index + 1);
            if (
                end == index + 1
                || ValueOf(rawLines[index]) is not { } asset
                || ValueOf(rawLines[index + 1]) is not { } root
            )
            {
                Log.Error($"[ASSETS] Stand-ins can't be read at \"{rawLines[index]}\"; these are left out");
                return end;
            }
            (fallbackAsset, rootPattern) = (asset, root);
            for (var i = index + 2; i < end; i++)
                matchingPatterns.Add(rawLines[i].ToLowerInvariant());
            return end;
        }

        /// <summary>The stand-in; empty if the set doesn't cover this asset.</summary>
        public string TryGetAssetName(string asset)
        {
            var name = asset.ToLowerInvariant();
            return name.Contains(rootPattern) && matchingPatterns.Exists(name.Contains) ? fallbackAsset : "";
        }

        internal static int NextStart(string[] lines, int from)
        {
            while (from < lines.Length && !lines[from].Contains(SetStart))
                from++;
            return from;
        }

        static string? ValueOf(string line) => line.Split(':') is [_, var value, ..] ? value.ToLowerInvariant() : null;
    }
}
