/*
 * Tests how data files are fetched, kept on disk, checked and handed out, with ConnectedGame as
 * the game and its server. Most tests boot first, then ask for files through Load, which wraps the
 * requests in a group and returns its handle. Awaiting that handle runs the game until the group
 * is done, and Downloads tells how many files came over the line.
 */
using static Vaskel.Tests.Server.ConnectedGame;

namespace Vaskel.Tests.Server;

public sealed class DataFileTests : IDisposable
{
    const string Bucket = "MissionWAD/0/Valley/sc_1_5.wad";

    readonly ConnectedGame game = new();

    /// <summary>
    /// The list behind this is emptied at each start, so the count covers only the latest boot and
    /// what followed it.
    /// </summary>
    int Downloads => game.Sent.Count(static request => request.EndsWith("DataFileRequest"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_file_is_fetched_again_only_when_it_has_changed()
    {
        game.Boot();
        Assert.Equal(4, Downloads);
        Assert.Equal(["common"], MetaConstsManager.metaConsts.bootContentPacks);

        game.Boot();
        Assert.Equal(0, Downloads);

        game.Server.Stop();
        game.Server.Write($"files/{ProfileManager.CreateHotTweakFileName()}", """{ "tweakVersion": 8 }""");
        game.Boot();
        Assert.Equal((1, 8), (Downloads, Player.HotTweakVersion));
    }

    [Fact]
    public void A_kept_file_that_is_damaged_in_any_byte_is_fetched_again()
    {
        game.Boot();
        var file = Path.Combine(Folders.Persistent, "DataFiles", "Experiments.JSON");
        var sound = File.ReadAllBytes(file);

        for (var i = 0; i < sound.Length; i++)
        {
            // Each position gives two kinds of damage: the file cut off there, which is empty at
            // 0, and that one byte with all its bits flipped, which can never equal the old one.
            // Both must yield the right text and also mend the file on disk.
            foreach (var damaged in (byte[][])[sound[..i], [.. sound[..i], (byte)~sound[i], .. sound[(i + 1)..]]])
            {
                File.WriteAllBytes(file, damaged);
                var text = "";
                game.Await(Load(() => Link.RequestDataFile("Experiments.JSON", got => text = got)));
                Assert.Equal("[]", text);
                Assert.Equal(sound, File.ReadAllBytes(file));
            }
        }
    }

    [Fact]
    public void The_members_of_a_bucket_come_with_one_download()
    {
        // Inside the bucket the members go by their bare names, while the requests below use the
        // full path.
        game.Server.Write($"files/{Bucket}", DataBucket.Pack([new("a.json", "Ä"u8.ToArray()), new("b.bytes", [1, 2])]));
        // The first boot fetches its four files and the bucket once for both members. In the
        // second round the kept copies serve everything, so the count is 0.
        foreach (var expectedDownloads in (int[])[4 + 1, 0])
        {
            game.Boot();
            var (text, bytes) = ("", Array.Empty<byte>());

            game.Await(
                Load(() =>
                {
                    Link.RequestDataFile("Missions/Valley/a.json", Bucket, got => text = got);
                    Link.RequestDataFileBytes("Missions/Valley/b.bytes", Bucket, got => bytes = got);
                })
            );

            Assert.Equal(("Ä", expectedDownloads), (text, Downloads));
            Assert.Equal([1, 2], bytes);
        }
        var missing = game.Await(Load(() => Link.RequestDataFile("Missions/Valley/c.json", Bucket, static _ => { })));
        // The bucket itself arrives, but has no such member, and that counts as malformed data.
        Assert.Equal(ServerDataManager.ServerErrorType.MalformedData, missing.ErrorType);
    }

    [Theory]
    [InlineData("NotThere.JSON")]
    [InlineData("..")]
    [InlineData(@"..\VSK_Embedded_UID.json")]
    [InlineData("C:evil")]
    public void A_group_fails_if_any_of_its_files_does(string name)
    {
        game.Boot();

        var group = Load(() =>
        {
            Link.RequestDataFile(name, static _ => { });
            Link.RequestDataFile("Experiments.JSON", static _ => { }); // from the disk, so it can't fail
        });

        Assert.True(game.Await(group).ResponseError);
    }

    [Fact]
    public void A_group_waits_for_its_own_files_whoever_fetches_them()
    {
        game.Boot();
        List<string> events = [];
        List<float> progress = [];

        // Both groups start before either is awaited, so their downloads can mix.
        var first = Load(() => Ask("Campaign.JSON", "Valley.JSON"), progress.Add);
        var second = Load(() => Ask("Port.JSON", "StarBar.JSON"));
        game.Await(first);
        // Files of the second group may already be in the list, so it is only checked that the
        // first group's two are there.
        Assert.Superset(new HashSet<string> { "Campaign.JSON", "Valley.JSON" }, events.ToHashSet());
        game.Await(second);

        Assert.Equal(4, events.Count);
        Assert.Equal((0, 1), (progress[0], progress[^1]));

        void Ask(params string[] names) =>
            Array.ForEach(names, name => Link.RequestDataFile(name, _ => events.Add(name)));
    }

    /// <summary>
    /// The group has a single entry, whose load action makes the requests. Files asked for inside
    /// that action count towards the group, so its handle waits for them and fails with them.
    /// </summary>
    static RequestHandle Load(Action ask, Action<float>? progress = null) =>
        new ProfileManager.ServerFileGroup([new(static () => 1, ask)]).RequestFiles("test", progress);
}
