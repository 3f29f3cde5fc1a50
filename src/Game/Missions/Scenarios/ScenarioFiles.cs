/// <summary>The names under which scenarios and navigation meshes are served: in buckets of five, by number.</summary>
public static class ScenarioFiles
{
    const int filesPerWad = 5;
    const int maxFileIndex = 100;

    /// <summary>The name of a file inside its bucket.</summary>
    public static string MemberName(string folder, string fileName) => $"Missions/{folder}/{fileName}";

    /// <summary>"sc_sr7.json" is in "sc_sr_6_10.wad".</summary>
    /// <exception cref="ArgumentException">The file's name has no number up to 100.</exception>
    public static string BucketName(string folder, string fileName)
    {
        var name = Path.GetFileNameWithoutExtension(fileName).ToLookup(char.IsAsciiDigit);
        if (!int.TryParse(string.Concat(name[true]), out var number) || number > maxFileIndex)
            throw new ArgumentException($"{fileName} has no number up to {maxFileIndex} in its name");
        var start = (number - 1) / filesPerWad * filesPerWad;
        return $"MissionWAD/0/{folder}/{string.Concat(name[false])}_{start + 1}_{start + filesPerWad}.wad";
    }
}
