using Ulvar;

namespace Vaskel.Content;

/// <summary>The folder in which the output of one pack is kept from build to build.</summary>
public sealed record BuiltPack(Pack Pack, string Folder)
{
    /// <summary>The pack's bundles, and their description.</summary>
    public string Bundles => $"{Folder}/bundles";

    /// <summary>The pack's data files for the server.</summary>
    public string Files => $"{Folder}/files";

    public string Resources => $"{Folder}/resources.bundle";

    /// <summary>Identifies the code that made the output; null until the output is whole and sound.</summary>
    public string? Mark
    {
        get => File.Exists(MarkFile) ? File.ReadAllText(MarkFile) : null;
        set => File.WriteAllText(MarkFile, value);
    }

    public List<AssetInfo> Assets => Description.assetList.assetInfo.assetInfoList;

    ContentPackage Description =>
        UlvarJson.ToObject<ContentPackage>(
            File.ReadAllText($"{Bundles}/{ContentPackage.FileName}"),
            UlvarJson.JsonLib.EngineJson
        )!;

    string MarkFile => $"{Folder}/madeby.txt";

    /// <summary>Runs the pack's builders in an engine of their own.</summary>
    /// <returns>False if one of them logged an error.</returns>
    public bool Make()
    {
        var isSound = true;
        Log.Written += Hear;
        try
        {
            using var engine = new Engine();
            var writer = new PackWriter(Pack.Package) { Name = Pack.Id };
            Pack.Fill(writer);
            writer.Save(this);
        }
        finally
        {
            Log.Written -= Hear;
        }
        return isSound;

        void Hear(LogLine line) => isSound &= line.Kind < LogKind.Error;
    }
}
