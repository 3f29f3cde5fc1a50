/*
 * Checks what PackUpdate leaves on disk when a change fails or an earlier one cannot be completed.
 * The constructor installs version 1 with a single file, and Update takes each change through
 * beginning, writing the version and running the commit's steps.
 */
using Patch2;

namespace Vaskel.Tests.Assets;

public sealed class PackUpdateTests : IDisposable
{
    /// <summary>
    /// Common file systems allow 255 characters or bytes in a name, so 300 are refused.
    /// </summary>
    static readonly string TooLong = new('n', 300);

    readonly string root = Directory.CreateTempSubdirectory("vaskel-pack").FullName;

    public PackUpdateTests() => Update(update => update.Create("a").Dispose(), "1");

    string Pack => $"{root}/pack";

    string Version => File.ReadAllText($"{Pack}/{PackUpdate.VersionFile}");

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void A_move_to_a_name_that_the_disk_refuses_fails_and_leaves_the_pack_as_it_was()
    {
        Assert.ThrowsAny<IOException>(() =>
            Update(
                update =>
                {
                    update.KeepPresentFiles();
                    update.Move(TooLong, "a");
                },
                "2"
            )
        );

        // Finishing afterwards shows that nothing of the failed change is still waiting to be
        // carried out.
        PackUpdate.Finish(Pack);
        Assert.Equal("1", Version);
        Assert.True(File.Exists($"{Pack}/a"));
    }

    [Fact]
    public void A_change_that_cannot_be_finished_gives_way_to_a_full_set()
    {
        using var log = new HeardLog();
        // These leftovers imitate a commit that was interrupted, with a move that can never
        // succeed.
        Directory.CreateDirectory($"{Pack}.new");
        using (var moves = new BinaryWriter(File.Create($"{Pack}.moves")))
        {
            moves.Write("a");
            moves.Write(TooLong);
        }

        Update(update => update.Create("b").Dispose(), "3");

        Assert.Equal("3", Version);
        Assert.Single(log);
    }

    void Update(Action<PackUpdate> change, string version)
    {
        using var update = PackUpdate.TryBegin(Pack)!;
        change(update);
        update.WriteVersion(version);
        // The commit's work is done step by step here, so an exception in one step keeps the later
        // ones from running.
        foreach (var step in update.Commit())
            step();
    }
}
