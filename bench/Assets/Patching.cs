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
        using var set = new LargeSet();
        return Measures.Compare(set.Install, set.UnpackAndWrite, limit: 2.5, runs: 8, repeats: 1);
    }

    /// <summary>All that is allocated meanwhile, on any thread, against the size of the set.</summary>
    public static Result Memory_for_a_set_of_100_MB()
    {
        using var set = new LargeSet();
        var before = GC.GetTotalAllocatedBytes(precise: true);
        set.Install();
        return new Result(
            GC.GetTotalAllocatedBytes(precise: true) - before,
            Files * FileLength,
            Limit: 0.1,
            Unit.Bytes
        );
    }

    /// <summary>A set that installs a large pack from nothing, in a folder of its own.</summary>
    sealed class LargeSet : IDisposable
    {
        readonly string root = Directory.CreateTempSubdirectory("patching").FullName;
        readonly Engine engine = new();
        readonly byte[] packed = new byte[17 << 20]; // room for one file of the set
        readonly byte[] unpacked = new byte[17 << 20];

        public LargeSet()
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
        }

        public void Dispose()
        {
            engine.Dispose();
            Directory.Delete(root, recursive: true);
        }

        /// <summary>With the game's own amounts for a frame; the frames follow each other without a pause.</summary>
        public void Install()
        {
            using var applier = new Apply();
            var info = new Apply.ApplyInfo { ProjectName = "Vaskel1", PlatformName = "Windows" };
            info.ApplySets.Add(
                new()
                {
                    PatchDataSrcPath = $"{root}/sets",
                    PatchDataFolder = "common",
                    NewVersionPath = EmptyFolder("packs"),
                    NewVersionId = "00001",
                }
            );
            var running = AssetManager.Instance.StartCoroutine(applier.DoApplyPatch(info));
            while (!running.Finished)
                engine.Step();
            if (applier.Failure != null)
                throw applier.Failure;
        }

        /// <summary>
        /// The least that has to be done: keep what arrives, so that a lost line costs nothing, unpack it, and bring the result
        /// to the disk.
        /// </summary>
        public void UnpackAndWrite()
        {
            var folder = EmptyFolder("baseline");
            var fragments = Directory.GetFiles($"{root}/sets", "0*", SearchOption.AllDirectories).Order();
            using var decompressor = new Decompressor();
            foreach (var file in fragments.GroupBy(fragment => Path.GetFileName(fragment).Split('_')[0]))
            {
                var length = 0;
                foreach (var fragment in file)
                {
                    using var source = File.OpenRead(fragment);
                    length += source.ReadAtLeast(packed.AsSpan(length), (int)source.Length);
                }
                using (var arrived = File.Create($"{folder}/{file.Key}.arrived"))
                    arrived.Write(packed, 0, length);
                using var target = File.Create($"{folder}/{file.Key}");
                target.Write(unpacked, 0, decompressor.Unwrap(packed.AsSpan(0, length), unpacked.AsSpan()));
                target.Flush(flushToDisk: true);
            }
        }

        string EmptyFolder(string name)
        {
            if (Directory.Exists($"{root}/{name}"))
                Directory.Delete($"{root}/{name}", recursive: true);
            return Directory.CreateDirectory($"{root}/{name}").FullName;
        }
    }
}
