using System.Collections;
using Patch2;
using Vaskel.Content;
using ZstdSharp;

namespace Vaskel.Bench;

public static class Patching
{
    const int Files = 50;
    const int FileLength = 2 << 20;

    public static Result Apply_a_set_of_100_MB()
    {
        var root = Directory.CreateTempSubdirectory("patching").FullName;
        try
        {
            var version = new PackVersion("00001", $"{root}/version");
            var random = new Random(1);
            var content = new byte[FileLength];
            for (var i = 0; i < Files; i++)
            {
                random.NextBytes(content); // bundles are packed, so they look like noise
                SafeFile.Write($"{version.Folder}/{i}.bundle", content);
            }
            PatchSet.Write($"{root}/sets", "Vaskel1", "Windows", "common", PackVersion.None, version);
            using var engine = new Engine();
            var host = AssetManager.Instance;
            Apply.UnpackChunkSize = Apply.DnldChunkBufSize = 1 << 20;
            return Measures.Compare(
                () => Install(engine, host, root),
                () => UnpackAndWrite(root),
                limit: 1.5,
                runs: 8,
                repeats: 1
            );
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }
    }

    static void Install(Engine engine, ScriptComponent host, string root)
    {
        if (Directory.Exists($"{root}/packs"))
            Directory.Delete($"{root}/packs", recursive: true);
        using var applier = new Apply();
        var info = new Apply.ApplyInfo
        {
            ProjectName = "Vaskel1",
            PlatformName = "Windows",
            ApplySets =
            {
                new()
                {
                    PatchDataSrcPath = $"{root}/sets",
                    PatchDataFolder = "common",
                    NewVersionPath = $"{root}/packs",
                    NewVersionId = "00001",
                },
            },
        };
        var running = host.StartCoroutine(applier.DoApplyPatch(info));
        while (!running.Finished)
            engine.Step();
        if (Apply.ResultError)
            throw Apply.ResultException!;
    }

    /// <summary>The least that has to be done: unpack all fragments, and bring what comes out to the disk.</summary>
    static void UnpackAndWrite(string root)
    {
        var fragments = Directory
            .GetFiles($"{root}/sets", "0*", SearchOption.AllDirectories)
            .Order()
            .GroupBy(f => Path.GetFileName(f)[..4]);
        using var decompressor = new Decompressor();
        foreach (var file in fragments)
        {
            byte[] packed = [.. file.SelectMany(File.ReadAllBytes)];
            using var target = File.Create($"{root}/baseline");
            target.Write(decompressor.Unwrap(packed));
            target.Flush(flushToDisk: true);
        }
    }
}
