/*
 * Runs updates of a pack against a web server on this machine and compares the files on disk with
 * the version that they should make. The constructor publishes two sets, from nothing to first and
 * from first to second; many tests install the first, spoil the set, the line, the disk or the
 * pack, and then ask for the second. AssertInstalled then checks by version and by content that
 * the pack is whole, be it old or new. Folders and sets belong to one case, but
 * Apply.DnldTimeoutUser and Apply.ResultException are static and outlive it.
 */
using System.Net;
using System.Text;
using Patch2;
using Vaskel.Content;

namespace Vaskel.Tests.Assets;

public sealed class PatchTests : IDisposable
{
    const int FolderMark = Apply.FolderBit;
    const string PacksBelow = "/StreamingAssets/Windows"; // not there before the first update

    readonly PatchNetwork network = new();
    readonly PackVersion first;
    readonly PackVersion second;
    /// <summary>
    /// The root that Snapshot copies. It stays the same when a test points network.Packs at a
    /// snapshot.
    /// </summary>
    readonly string packs;

    public PatchTests()
    {
        packs = Directory.CreateTempSubdirectory("packs").FullName;
        network.Packs = packs + PacksBelow;
        var rifle = Noise(1, 50_000);
        first = network.Version(
            "00001",
            ("contentinfo.txt", "first"u8.ToArray()),
            ("weapons/rifle.bundle", rifle),
            ("weapons/pistol.bundle", Noise(2, 3000)),
            ("old/moved.bundle", Noise(3, 20_000)),
            ("old/gone.bundle", Noise(4, 100)),
            ("empty", [])
        );
        // In the rifle 700 new bytes replace 100 at offset 20,000, and its first 5000 are repeated
        // at the end, 55,600 in all. The pistol stays and gets a twin, moved.bundle turns up under
        // another path, and gone.bundle has no successor. Equal seeds give equal bytes, which is
        // what makes a copy or a move recognisable.
        second = network.Version(
            "00002",
            ("contentinfo.txt", "second"u8.ToArray()),
            ("weapons/rifle.bundle", [.. rifle[..20_000], .. Noise(5, 700), .. rifle[20_100..], .. rifle[..5000]]),
            ("weapons/pistol.bundle", Noise(2, 3000)),
            ("weapons/copy.bundle", Noise(2, 3000)),
            ("moved/here.bundle", Noise(3, 20_000)),
            ("new/überall.bundle", Noise(6, 70_000)),
            ("empty", [])
        );
        network.Publish(PackVersion.None, first);
        network.Publish(first, second);
    }

    public void Dispose()
    {
        network.Dispose();
        Directory.Delete(packs, recursive: true);
    }

    static byte[] Noise(int seed, int length)
    {
        var bytes = new byte[length];
        new Random(seed).NextBytes(bytes);
        return bytes;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pack_is_installed_then_changed_then_left_alone(bool wholeFiles)
    {
        network.WholeFiles = wholeFiles;
        Assert.Null(network.Update("1"));
        network.AssertInstalled(first);
        Assert.Null(network.Update("2"));
        network.AssertInstalled(second);

        var requests = network.Requests.Count;
        // The padded id names the same version as "2", so the update finds nothing to do and sends
        // no request.
        Assert.Null(network.Update("00002"));
        Assert.Equal(requests, network.Requests.Count);
        // A lock or a working folder left beside the pack would count as a second entry.
        Assert.Single(Directory.GetFileSystemEntries(network.Packs));
    }

    /// <summary>A copy of the packs as they are on the disk now.</summary>
    string Snapshot(int number)
    {
        var snapshot = $"{network.Sets}/../snapshots/{number}";
        Directory.CreateDirectory(snapshot);
        // Folders come first, because WriteAllBytes does not create a missing one; this also keeps
        // the empty ones.
        foreach (var folder in Directory.GetDirectories(packs, "*", SearchOption.AllDirectories))
            Directory.CreateDirectory(folder.Replace(packs, snapshot));
        foreach (var file in Directory.GetFiles(packs, "*", SearchOption.AllDirectories))
        {
            // A game that is killed leaves its empty lock behind, but holds it no longer.
            var bytes = file.EndsWith(".lock") ? [] : File.ReadAllBytes(file);
            File.WriteAllBytes(file.Replace(packs, snapshot), bytes);
        }
        return snapshot + PacksBelow;
    }

    /// <summary>
    /// Takes the version from what the pack claims to be and compares the files with that one, so
    /// old and new both pass but a mixture does not.
    /// </summary>
    void AssertWhole() =>
        network.AssertInstalled(Apply.GetInstalledVersion(network.Want("").ApplySets[0]) == first.Id ? first : second);

    [Fact]
    public void A_game_that_is_killed_in_any_frame_has_a_whole_pack_and_can_go_on()
    {
        network.Update("1");
        var snapshots = new List<string>();
        // A small allowance spreads the work over many frames, and so gives many places to be
        // killed at; the count of 40 below makes sure of it. A snapshot is taken before the
        // frame's step and shows the disk as the frame before left it.
        network.BytesAFrame = 2000;
        Assert.Null(network.Update("2", () => snapshots.Add(Snapshot(snapshots.Count))));
        network.BytesAFrame = int.MaxValue;

        Assert.True(snapshots.Count >= 40);
        foreach (var snapshot in snapshots)
        {
            network.Packs = snapshot;
            AssertWhole();
            Assert.Null(network.Update("2"));
            network.AssertInstalled(second);
            Assert.Single(Directory.GetFileSystemEntries(snapshot));
        }
    }

    [Fact]
    public void A_change_of_versions_that_is_killed_at_any_step_is_finished_later()
    {
        network.Update("1");
        using var update = PackUpdate.TryBegin(network.Installed)!;
        update.KeepPresentFiles();
        update.Move("moved/here.bundle", "old/moved.bundle");
        update.Duplicate("weapons/copy.bundle", "weapons/pistol.bundle");
        update.Delete("old/gone.bundle");
        foreach (var path in (string[])["contentinfo.txt", "weapons/rifle.bundle", "new/überall.bundle"])
        {
            using var file = update.Create(path);
            file.Write(File.ReadAllBytes($"{second.Folder}/{path}"));
        }
        update.WriteVersion(second.Id);

        var taken = 0;
        // Commit hands out its steps one by one, and the disk is copied before each is run. Before
        // the first step the pack is still the old version; after it, the pack must count as the
        // new one though seven steps are missing. Between the copy and the comparison of the files
        // lies just the query for the installed version, so that query has to finish the change.
        foreach (var step in update.Commit())
        {
            network.Packs = Snapshot(taken);
            network.AssertInstalled(taken == 0 ? first : second);
            step();
            taken++;
        }
        Assert.Equal(8, taken); // list, version, three files that stay, old folder, new folder, list
    }

    [Fact]
    public void A_set_changes_no_other_version_than_the_one_that_it_is_for()
    {
        network.Update("1");
        using var late = new Apply();
        var info = network.Want("2");
        // The headers are fetched while the first version is installed. When they are applied the
        // pack is already at the second, so the late update has to notice this, report no error
        // and leave the pack alone.
        network.Run(late.DoGetHeaders(info));
        Assert.Null(network.Update("2")); // somebody else is faster
        network.Run(late.DoApplyPatch(info));
        Assert.Null(Apply.ResultException);
        network.AssertInstalled(second);
    }

    [Theory]
    [InlineData(0)] // frames that the first update is ahead
    [InlineData(30)]
    public void Two_updates_of_one_pack_take_turns(int lead)
    {
        network.Update("1");
        network.BytesAFrame = 2000;
        using var other = new Apply();
        Routine? late = null;
        var frame = 0;
        var failure = network.Update(
            "2",
            () =>
            {
                // This runs before each step of the first update, so the second one joins at its
                // very start or 30 frames into it.
                if (frame++ == lead)
                    late = AssetManager.Instance.StartCoroutine(other.DoApplyPatch(network.Want("2")));
            }
        );
        network.AssertInstalled(second);

        Assert.NotNull(late); // else the first update was over before the second began
        // The array makes a routine whose one step is to wait for the late update, so that Run
        // steps the frames until that is over.
        network.Run(new[] { late }.GetEnumerator());
        // ResultException is static and shared by both updates, so the second one is asked through
        // its own Failure.
        Assert.Equal((null, null), (failure, other.Failure));
        network.AssertInstalled(second);
        Assert.Single(Directory.GetFileSystemEntries(network.Packs));
    }

    [Fact]
    public void A_packed_file_counts_only_once_its_checksum_is_seen()
    {
        network.Update("1");
        var set = $"{network.Sets}/Vaskel1_Windows/00001_00002_00/common";
        var packed = File.ReadAllBytes($"{set}/00/0000_0000.ulvar");
        // One bit in the middle is flipped and the last four bytes are cut off. The header gets
        // the shorter length as well, so that it agrees with the file and the missing checksum is
        // what remains to be noticed. The range makes a new array, so packed keeps its length for
        // the lines below.
        File.WriteAllBytes($"{set}/00/0000_0000.ulvar", Damage(packed[..^4], packed.Length / 2));
        var header = File.ReadAllText($"{set}/{Apply.HdrFilename}", Encoding.Unicode);
        header = header.Replace($"{packed.Length}", $"{packed.Length - 4}");
        File.WriteAllBytes($"{set}/{Apply.HdrFilename}", Encoding.Unicode.GetBytes(header));

        Assert.Equal("UnpackRet", network.Update("2")?.Message);
        network.AssertInstalled(first);
    }

    [Fact]
    public void Every_failure_has_a_code_that_says_what_went_wrong()
    {
        Assert.Equal("BadParams", CodeOf(set => set.PatchDataFolder = ""));
        Assert.Equal("DnldHdrFail", CodeOf(set => set.NewVersionId = "3"));
        Assert.Equal("BadVariantId", CodeOf(set => set.VariantId = 7));
        // The cases above fail, so nothing is installed and the set for "1" is still the one from
        // 00000 to 00001. The zeros keep the length of the file, which therefore has to be read
        // before the file is deleted for the last case.
        var fragment = $"{network.Sets}/Vaskel1_Windows/00000_00001_00/common/00/0000_0000.ulvar";
        File.WriteAllBytes(fragment, new byte[new FileInfo(fragment).Length]);
        Assert.Equal("UnpackRet", CodeOf(_ => { }));
        File.Delete(fragment);
        Assert.Equal("DnldFail", CodeOf(_ => { }));
    }

    string CodeOf(Action<Apply.ApplySet> change)
    {
        using var applier = new Apply();
        var info = network.Want("1");
        change(info.ApplySets[0]);
        network.Run(applier.DoApplyPatch(info));
        return Apply.ResultException!.Message;
    }

    /// <summary>
    /// Promises the full length, sends the first bytes up to at and drops the connection, so the
    /// receiver can tell that something is missing.
    /// </summary>
    static void CutOff(HttpListenerResponse response, byte[] bytes, int at)
    {
        response.ContentLength64 = bytes.Length;
        response.OutputStream.Write(bytes, 0, at);
        response.Abort();
    }

    /// <summary>Cuts a file off when the game has read what came of it.</summary>
    static void CutOff(HttpListenerResponse response, byte[] bytes, int at, SemaphoreSlim frames)
    {
        // The test releases one permit at the start of a frame. Once old permits are used up, two
        // new ones mean that a whole step has run since the bytes were sent: the first comes
        // before that step and the second after it. The wait blocks the server's answer, so a test
        // that releases nothing would hang here.
        const int FramesToRead = 2;
        response.ContentLength64 = bytes.Length;
        response.OutputStream.Write(bytes, 0, at);
        while (frames.Wait(0)) { } // those that are over
        for (var i = 0; i < FramesToRead; i++)
            frames.Wait();
        response.Abort();
    }

    /// <summary>
    /// Flips one bit in place and returns the same array, so a caller that still needs the bytes
    /// has to pass a copy.
    /// </summary>
    static byte[] Damage(byte[] bytes, int at)
    {
        bytes[at] ^= 0x10;
        return bytes;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_arrives_damaged_or_cut_off_leaves_the_old_pack_working(bool cutOff)
    {
        network.Update("1");
        var serve = network.Serve;
        var refused = 0;
        var tried = 0;
        Apply.DnldTimeoutUser = 1;
        foreach (
            var file in Directory.GetFiles(
                $"{network.Sets}/Vaskel1_Windows/00001_00002_00",
                "*",
                SearchOption.AllDirectories
            )
        )
        {
            var length = (int)new FileInfo(file).Length;
            // Walks back from the last byte in strides that give at most 15 places: 10 bytes are
            // tried one by one, 300 in strides of 21, at 299, 278 and so on down to 5.
            for (var at = length - 1; at >= 0; at -= 1 + length / 15)
            {
                // Snapshot copies from packs, which stays at the first version, so a try does not
                // see what the one before left in its own folder.
                network.Packs = Snapshot(tried++);
                network.Serve = (response, path, bytes) =>
                {
                    if (!file.EndsWith(path))
                        serve(response, path, bytes);
                    else if (cutOff)
                        CutOff(response, bytes, at);
                    else
                        serve(response, path, Damage(bytes, at));
                };
                if (network.Update("2") == null)
                {
                    network.AssertInstalled(second); // some bytes of the header mean nothing to the game
                    continue;
                }
                refused++;
                network.AssertInstalled(first);
                if (!cutOff)
                    Assert.Single(Directory.GetFileSystemEntries(network.Packs)); // what is damaged isn't kept
            }
        }
        // A cut must be refused in all tries. Damage may pass in up to a quarter of them, and
        // those were checked above to have given the second version.
        Assert.InRange(refused, cutOff ? tried : tried * 3 / 4, tried);
        network.Serve = serve;
        Assert.Null(network.Update("2"));
        network.AssertInstalled(second);
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("weapons/../../outside")]
    [InlineData("..\\outside")]
    [InlineData("/outside")]
    [InlineData("\\outside")]
    [InlineData("C:outside")]
    [InlineData("C:\\outside")]
    [InlineData(".. /outside")]
    [InlineData("link/outside")]
    [InlineData("weapons/com1.bundle")] // a device, to Windows
    public void A_set_that_names_a_path_outside_the_pack_is_refused_as_a_whole(string path)
    {
        network.Update("1");
        var outside = Directory.CreateDirectory($"{network.Sets}/../outside").FullName;
        if (path.StartsWith("link"))
            Directory.CreateSymbolicLink($"{network.Installed}/link", outside);
        var files = network.SetFiles(first.Id, second.Id);
        // These commands take the place of the published set. The harmless file stands before the
        // bad path, so an update that installed files as it read them would leave it behind.
        var commands = new PatchCommandWriter(files);
        commands.AddFile("harmless", "text"u8);
        commands.AddFile(path, "text"u8);
        commands.End();
        files.Finish();

        Assert.IsType<InvalidDataException>(network.Update("2"));
        Assert.False(File.Exists($"{network.Installed}/harmless"));
        Assert.Empty(Directory.GetFiles(outside));
        Assert.Single(Directory.GetFileSystemEntries(network.Packs));
    }

    [Fact]
    public void A_pack_that_is_itself_a_link_keeps_what_it_leads_to()
    {
        network.Update("1");
        var elsewhere = $"{packs}/elsewhere";
        Directory.Move(network.Installed, elsewhere);
        Directory.CreateSymbolicLink(network.Installed, elsewhere);
        // The update neither replaces the link nor writes through it: it is refused, and reading
        // through the link still finds the first version.
        Assert.IsType<InvalidDataException>(network.Update("2"));
        network.AssertInstalled(first);
    }

    /// <summary>A set from the first version to the second that no builder would make.</summary>
    void PublishCommands(params byte[] commands)
    {
        var files = network.SetFiles(first.Id, second.Id);
        files.Write(commands);
        files.Finish();
    }

    /// <summary>
    /// A length of two bytes, then the text in UTF-16. The length counts bytes, so "here" is
    /// announced as 8, and the mark that tells a folder from a file name is set in the same number.
    /// </summary>
    static byte[] Text(string text, int mark = 0) =>
        [.. BitConverter.GetBytes((ushort)(text.Length * 2 | mark)), .. Encoding.Unicode.GetBytes(text)];

    [Fact]
    public void Commands_do_the_same_when_they_arrive_byte_by_byte()
    {
        network.Update("1");
        // Two bytes after a command count its entries. "here" has no folder of its own and lands
        // in new, the last one named; the empty folder before contentinfo.txt leads back to the
        // root of the pack. The 14 bytes of the patch are two records of seven, for offset 4 and
        // then offset 0, and turn "first" into "FirsT".
        PublishCommands([
            (byte)Apply.CmdTypes.PatFile3, // means nothing
            .. (byte[])[3, 0],
            (byte)Apply.CmdTypes.DelFold,
            .. (byte[])[1, 0, .. Text("weapons", FolderMark), .. Text("")],
            (byte)Apply.CmdTypes.AddFold,
            .. (byte[])[2, 0, .. Text("new/deep", FolderMark), .. Text(""), .. Text("new", FolderMark), .. Text("")],
            (byte)Apply.CmdTypes.MovFile, // the new path stands in the folder of the last one
            .. (byte[])[1, 0, .. Text("here"), .. Text("old", FolderMark), .. Text("gone.bundle")],
            (byte)Apply.CmdTypes.PatFile2,
            .. (byte[])[1, 0, .. Text("", FolderMark), .. Text("contentinfo.txt"), 14, 0, 0, 0],
            .. (byte[])[4, 0, 0, 0, 0, 0, (byte)'T', 0, 0, 0, 0, 0, 0, (byte)'F'],
            (byte)Apply.CmdTypes.AllDone,
        ]);
        // With one byte a frame, the reader is interrupted inside lengths, texts and patch records
        // and has to go on from there.
        network.BytesAFrame = 1;

        Assert.Null(network.Update("2"));

        Assert.Equal("FirsT", File.ReadAllText($"{network.Installed}/contentinfo.txt"));
        Assert.Equal(100, new FileInfo($"{network.Installed}/new/here").Length);
        Assert.True(Directory.Exists($"{network.Installed}/new/deep"));
        Assert.False(Directory.Exists($"{network.Installed}/weapons"));
    }

    [Theory]
    [InlineData(Apply.CmdTypes.AddFile, "a", int.MaxValue)] // more than the set has
    [InlineData(Apply.CmdTypes.AddFile, "a", -1)]
    [InlineData(Apply.CmdTypes.PatFile1, "empty", int.MaxValue)]
    [InlineData(Apply.CmdTypes.PatFile2, "empty", 8, 1_000_000_000, 0)] // a hole of a gigabyte
    [InlineData(Apply.CmdTypes.AddFile, "", 0)]
    public void A_length_that_lies_is_refused_before_it_takes_room(
        Apply.CmdTypes command,
        string path,
        params int[] numbers
    )
    {
        network.Update("1");
        // The numbers follow the path as integers of four bytes, with four more bytes behind them,
        // so the set cannot supply int.MaxValue bytes. In the case of the hole, the 8 is the
        // length of the patch, and 1,000,000,000 an offset in a file that has no bytes.
        byte[] data = [.. numbers.SelectMany(BitConverter.GetBytes)];
        PublishCommands([(byte)command, 1, 0, .. Text(path), .. data, 0, 0, 0, (byte)Apply.CmdTypes.AllDone]);
        Assert.IsType<InvalidDataException>(network.Update("2"));
        network.AssertInstalled(first);
    }

    [Theory]
    [InlineData(DeltaFormat.Copy, 0L, 3001L)] // more than the old file has
    [InlineData(DeltaFormat.Copy, -1L, 1L)]
    [InlineData(DeltaFormat.Copy, long.MaxValue, long.MaxValue)]
    [InlineData(DeltaFormat.Data, 9L, 0L)] // more than the delta has
    [InlineData(DeltaFormat.Data, -1L, 0L)]
    public void A_delta_whose_lengths_lie_is_refused(byte code, params long[] numbers)
    {
        network.Update("1");
        var files = network.SetFiles(first.Id, second.Id);
        var commands = new PatchCommandWriter(files);
        var headerWithoutHash = new byte[DeltaFormat.HeaderLength];
        // One code byte and eight bytes for each number follow the header. Copy with 0 and 3001
        // asks for one byte more than the pistol's 3000. Two times long.MaxValue wraps to -2 when
        // added, which would pass a plain comparison with the file's length. Data with 9 asks for
        // nine bytes where the second number leaves eight.
        commands.PatchFile(
            "weapons/pistol.bundle",
            [.. headerWithoutHash, code, .. numbers.SelectMany(BitConverter.GetBytes)]
        );
        commands.End();
        files.Finish();
        Assert.IsType<InvalidDataException>(network.Update("2"));
        network.AssertInstalled(first);
    }

    [Fact]
    public void A_slow_line_may_take_any_time_as_long_as_something_arrives()
    {
        using var passes = new SemaphoreSlim(0);
        network.Serve = (response, _, bytes) =>
        {
            response.ContentLength64 = bytes.Length;
            // Cuts a file into at most 20 pieces, each of which waits for a permit from a frame.
            // The file so trickles in over many frames, and the timeout has to count from the last
            // arrival, not from the beginning.
            foreach (var piece in bytes.Chunk(1 + bytes.Length / 20))
            {
                passes.Wait();
                response.OutputStream.Write(piece);
            }
        };
        var usual = Apply.DnldTimeoutUser;
        Apply.DnldTimeoutUser = 1;
        var failure = network.Update("1", () => passes.Release());
        // Put back before the asserts, so that one that fails does not leave the short timeout to
        // other tests.
        Apply.DnldTimeoutUser = usual;
        Assert.Null(failure);
        network.AssertInstalled(first);
    }

    [Fact]
    public void A_line_that_is_lost_again_and_again_still_brings_the_pack()
    {
        network.KnowsRanges = false;
        using var frames = new SemaphoreSlim(0);
        var attempts = 0;
        var serve = network.Serve;
        network.Serve = (response, path, bytes) =>
        {
            // Requests for the header count too, so the cut moves by 20,000 bytes with any
            // request: 40,000 for the second, 60,000 for the third, until a file fits. As the
            // server knows no ranges, it starts from the first byte again, and an attempt helps
            // because it gets further than the last.
            var at = 20_000 * ++attempts;
            if (path.EndsWith(Apply.HdrFilename) || at >= bytes.Length)
                serve(response, path, bytes);
            else
                CutOff(response, bytes, at, frames);
        };
        Apply.DnldTimeoutUser = 2; // less than all attempts take, and more than each
        Assert.Null(network.Update("1", () => frames.Release()));
        network.AssertInstalled(first);
        Assert.True(attempts > 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_is_gone_for_a_while_is_asked_again_until_it_is_back(bool wholeFiles)
    {
        const int FramesWithoutServer = 100;
        network.WholeFiles = wholeFiles;
        var serve = network.Serve;
        var frame = 0;
        network.Serve = (response, path, bytes) =>
        {
            if (frame > FramesWithoutServer)
                serve(response, path, bytes);
            else
                CutOff(response, bytes, 0);
        };

        Assert.Null(network.Update("1", () => frame++));

        network.AssertInstalled(first);
        // At least 5 requests show that the game kept asking while the server was away; at most
        // 50, in more than 100 frames, show that it pauses in between.
        Assert.InRange(network.Requests.Count, 5, FramesWithoutServer / 2);
    }

    [Theory]
    [InlineData(true, 0)] // whether the server knows ranges, and how much comes twice
    [InlineData(false, 5000)]
    public void An_update_goes_on_where_the_last_one_broke_off(bool knowsRanges, int twice)
    {
        network.KnowsRanges = knowsRanges;
        network.Update("1");
        var large = Noise(7, 100_000);
        var files = network.SetFiles(first.Id, second.Id, fileLength: 50_000, fragmentLength: 20_000);
        var commands = new PatchCommandWriter(files);
        commands.AddFile("large", large);
        commands.End();
        files.Finish();
        using var frames = new SemaphoreSlim(0);
        var (sent, isCut, left) = (0, true, 5000);
        network.Serve = (response, path, bytes) =>
        {
            var isLost = isCut && path.EndsWith("0001_0001.ulvar");
            // Exchange empties left as it reads it: the first request for this fragment gets 5000
            // bytes and later ones get none, so the update has to give up.
            var length = isLost ? Interlocked.Exchange(ref left, 0) : bytes.Length; // then the line is dead
            if (!path.EndsWith(Apply.HdrFilename))
                Interlocked.Add(ref sent, length);
            if (isLost)
                CutOff(response, bytes, length, frames);
            else
                response.Close(bytes, willBlock: true);
        };
        Apply.DnldTimeoutUser = 1;

        Assert.Equal("DnldFail", network.Update("2", () => frames.Release())?.Message);
        isCut = false;
        sent = 0;
        Assert.Null(network.Update("2"));

        Assert.Equal(large, File.ReadAllBytes($"{network.Installed}/large"));
        // Noise hardly packs, so about 100,000 bytes have to travel. The first update got a file
        // of 50,000, a fragment of 20,000 and 5000 of the next, which leaves 25,000 and a little
        // overhead. Without ranges the broken fragment is sent from its start, and its first 5000
        // bytes come twice.
        Assert.InRange(sent, 1, 26_000 + twice);
        Assert.Single(Directory.GetFileSystemEntries(network.Packs));
    }

    [Fact]
    public void A_download_that_stalls_is_given_up()
    {
        network.Update("1");
        var stall = new TaskCompletionSource();
        // Holds the answer back until SetResult, which lets the server's waiting thread go before
        // Dispose. The header is asked for first, hence the code for a lost header.
        network.Serve = (_, _, _) => stall.Task.Wait();
        var usual = Apply.DnldTimeoutUser;
        Apply.DnldTimeoutUser = 1;
        var failure = network.Update("2");
        Apply.DnldTimeoutUser = usual;
        stall.SetResult();
        Assert.Equal("DnldHdrFail", failure?.Message);
        network.AssertInstalled(first);
    }

    [Fact]
    public void A_set_that_the_disk_has_no_room_for_is_not_begun()
    {
        network.Update("1");
        var header = new Apply.PatchHeader
        {
            Vars =
            [
                new()
                {
                    // Announces about 3.2 terabytes of unpacked data, 1500 times int.MaxValue, for
                    // 1500 bytes of download. An int would overflow at the second item of that
                    // sum.
                    ULens = [.. Enumerable.Repeat(int.MaxValue, 1500)],
                    PLens = [.. Enumerable.Repeat<List<int>>([1], 1500)],
                },
            ],
        };
        var folder = Apply.VersionBaseFolder("Vaskel1", "Windows", first.Id, second.Id, "common");
        var text = UlvarJson.ToJson(header, UlvarJson.JsonLib.MapperJson);
        File.WriteAllBytes($"{network.Sets}/{folder}{Apply.HdrFilename}", Encoding.Unicode.GetBytes(text));
        Assert.IsType<IOException>(network.Update("2"));
        network.AssertInstalled(first);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // then the one that leads from the old version is tried again
    public void A_pack_that_is_not_what_it_should_be_is_installed_anew(bool fullSetExists)
    {
        network.Update("1");
        if (fullSetExists)
            network.Publish(PackVersion.None, second);
        File.AppendAllText($"{network.Installed}/weapons/rifle.bundle", "?");
        var expected = File.ReadAllBytes($"{network.Installed}/weapons/rifle.bundle");
        // This byte belongs to the part that the second version takes over, where it stands at
        // 30,600, so a patch would carry the error along. At 255 it wraps to 0 and still differs.
        expected[30_000]++;
        File.WriteAllBytes($"{network.Installed}/weapons/rifle.bundle", expected);

        // The first attempt fails on the changed file. The next can use the full set, which needs
        // nothing of what is installed; without one it fails again.
        Assert.IsType<InvalidDataException>(network.Update("2"));
        Assert.Equal(fullSetExists, network.Update("2") == null);
        if (fullSetExists)
            network.AssertInstalled(second);
    }
}
