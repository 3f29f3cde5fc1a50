/*
 * Tests how packs of content are built, marked, served and installed, mostly with tiny packs
 * declared at the end of the class. Each test gets a temporary data folder through the shared
 * Folders.Data, which is put back afterwards. Ship runs a build and answers the version it leads
 * to; the installing tests then fetch that version through AssetManager while they step an engine
 * themselves. Others ask CodeMarks which code a pack reaches, or load real content to look at a
 * level and a registry.
 */
using System.Text.Json;
using Ulvar;
using Vaskel.Content.Characters;

namespace Vaskel.Content.Tests;

public sealed class ContentBuildTests : IDisposable
{
    static readonly Vector3 Person = new(0, 1.6f, 0);

    readonly string folder = Directory.CreateTempSubdirectory("vaskel-content").FullName;
    /// <summary>
    /// Field initialisers run before the constructor's body, so this holds the folder as it was
    /// before the test changed it.
    /// </summary>
    readonly string before = Folders.Data;

    public ContentBuildTests()
    {
        Folders.Data = $"{folder}/Data";
        // The build keeps made.txt in this sibling of the data folder. The tests change that
        // file's date or delete it to make the build look at its packs again.
        Directory.CreateDirectory($"{Folders.Data}!");
    }

    public void Dispose()
    {
        // Put back first, so that the shared setting doesn't point to a deleted folder. Just the
        // temporary folder is deleted, even if a test has set Folders.Data to something else.
        Folders.Data = before;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_pack_is_made_once_and_again_only_if_it_failed()
    {
        var build = new ContentBuild(Folders.Data, new Faulty(), new Notes()) { Make = pack => pack.Make() };

        // A pack that fails is still listed as made. In the second run \"notes\" is done and drops
        // out, while \"faulty\" is tried again; as long as it fails, nothing is served.
        Assert.Equal(["faulty", "notes"], build.Run().Made.Order());
        var (made, failed) = build.Run();

        Assert.Equal(["faulty"], made);
        Assert.Equal(["faulty"], failed);
        Assert.False(Directory.Exists($"{Folders.Data}/Served"));
    }

    [Fact]
    public void Only_code_that_is_newer_than_the_content_has_packs_looked_at_again()
    {
        var build = new ContentBuild(Folders.Data, new Notes()) { Make = pack => pack.Make() };
        build.Run();
        build.Built[0].Mark = "that of older code";

        // The mark no longer fits, yet nothing is made, because made.txt is newer than the code.
        // Dated back to 1970 it is older, so marks are compared and the pack is made.
        Assert.Empty(build.Run().Made);
        File.SetLastWriteTimeUtc($"{Folders.Data}!/made.txt", DateTime.UnixEpoch);
        Assert.Equal(["notes"], build.Run().Made);
    }

    [Fact]
    public void Content_that_somebody_has_deleted_comes_back_with_the_next_build()
    {
        var build = new ContentBuild(Folders.Data, new Notes()) { Make = pack => pack.Make() };
        build.Run();
        var all = Files();

        Directory.Delete(Folders.Data, recursive: true);
        // No pack is made, yet the files must return. The sibling folder was not deleted, so the
        // build still has what it keeps there.
        Assert.Empty(build.Run().Made);

        Assert.Equal(all, Files());

        // Spread into a list at once; a lazy listing would be read after the deletion and compare
        // the new files with themselves.
        static IEnumerable<string> Files() =>
            [.. Directory.EnumerateFiles(Folders.Data, "*", SearchOption.AllDirectories).Order()];
    }

    [Theory]
    [InlineData(AssetManager.StandaloneWindowsFolder)]
    [InlineData(AssetManager.StandaloneOSXFolder)]
    public void What_is_built_here_can_be_installed_on_every_kind_of_machine(string platform)
    {
        var version = Ship(new Notes());
        var served = $"{Folders.Data}/Served";
        using var engine = new Engine();
        var manager = AssetManager.Instance;

        using var session = manager.OpenPatchSession($"{served}/cdn", "Vaskel1", platform, version, ["common"]);
        var updating = manager.UpdatePatches(session);
        // Nothing else drives the engine in a test, so the update moves on just as far as these
        // steps take it.
        while (updating.keepWaiting)
            engine.Step();
        // No step follows, so the asset must be loadable as soon as StartCoroutine returns.
        manager.StartCoroutine(manager.BindContent(session, ["common"], platform, local: false, null));

        Assert.Null(session.Exception);
        Assert.NotNull(AssetManager.LoadAsset("Timeline", asyncLoad: false).Asset);
        AssetManager.CleanDataFolder();
    }

    [Fact]
    public void Whoever_has_an_earlier_version_downloads_only_what_has_changed()
    {
        var cdn = $"{Folders.Data}/Served/cdn";
        var first = Ship(new Large());
        var second = Ship(new Large(), new Small("a"));
        // Taken before the third version ships, since that build removes the sets that lead to the
        // first.
        var setsWhileFirstIsServed = SetsTo(first);
        var third = Ship(new Large(), new Small("a"), new Small("b"));

        Assert.NotEmpty(setsWhileFirstIsServed); // for a server that has not been started anew
        Assert.Empty(SetsTo(first));
        // Entries read from:to. Whatever version a player has, one entry leads straight to the
        // third, without a stop at the second.
        Assert.Equal([$"*|{second}:{third}", $"*|{first}:{third}", $"*|00000:{third}"], VersionMap());
        // The set from the second to the third must hold something, but at most a tenth of the set
        // from 00000, which carries the large pack too.
        Assert.InRange(SizeOf(second, third) * 10, 1, SizeOf("00000", third));

        // Back to what was there before: that has its old number, and the others lead to it.
        Assert.Equal(second, Ship(new Large(), new Small("a")));
        Assert.Contains($"*|{third}:{second}", VersionMap());

        using var engine = new Engine();
        Install(third);
        var present = Install(second);
        Assert.Equal(third, present.Status.OldVersion); // by the small set
        AssetManager.CleanDataFolder();

        // Set folders are named from_to_00, so this pattern finds the sets that end at a version,
        // wherever they start.
        string[] SetsTo(string version) => Directory.GetDirectories($"{cdn}/Vaskel1_Windows", $"*_{version}_00");

        long SizeOf(string from, string to) =>
            new DirectoryInfo($"{cdn}/Vaskel1_Windows/{from}_{to}_00")
                .EnumerateFiles("*.ulvar", SearchOption.AllDirectories)
                .Sum(file => file.Length);

        // Shares the engine made above and hands back the session, so that the caller can see from
        // which version it started.
        AssetManager.ApplySession Install(string version)
        {
            var manager = AssetManager.Instance;
            var session = manager.OpenPatchSession(cdn, "Vaskel1", "Windows", version, ["common"]);
            var updating = manager.UpdatePatches(session);
            while (updating.keepWaiting)
                engine.Step();
            Assert.Null(session.Exception);
            return session;
        }
    }

    /// <summary>Answers the version that players are brought to now.</summary>
    string Ship(params Pack[] packs)
    {
        File.Delete($"{Folders.Data}!/made.txt"); // as if the code had changed
        Assert.Empty(
            new ContentBuild(Folders.Data, packs) { Make = pack => pack.Make() }
                .Run()
                .Failed
        );
        // All entries lead to the same present version, so the last will do: \"*|00000:00002\"
        // gives \"00002\".
        return VersionMap()[^1].Split(':')[1];
    }

    static string[] VersionMap() =>
        JsonSerializer
            .Deserialize<JsonElement>(File.ReadAllText($"{Folders.Data}/Served/constants.json"))
            .GetProperty("appIDPatchVersionMap")
            .Deserialize<string[]>()!;

    [Fact]
    public void A_packs_mark_follows_the_code_that_it_can_reach_and_no_other()
    {
        // The marks are lines of text about code, so the checks below look for words that stand in
        // one method alone.
        var reached = new CodeMarks().Reached(new Notes()).ToList();

        Assert.Contains(reached, line => line.Contains("deep down")); // through an iterator, a lambda and an override
        Assert.Contains(reached, line => line.Contains($"{typeof(TimelineController)} stores endTime"));
        // This text stands in Faulty, a neighbour in the same class that Notes doesn't call.
        Assert.DoesNotContain(reached, line => line.Contains("Something is missing"));
        // The pack creates a TimelineController, but what that does in each frame can't change
        // what is stored, so it must not count.
        Assert.DoesNotContain(reached, line => line.StartsWith($"{typeof(TimelineController)} Void OnFrame"));
        Assert.Contains(reached, line => line.StartsWith($"{typeof(SceneObject)} "));
        // Notes reads Engine.Current, and naming a type must not pull in all its methods.
        Assert.DoesNotContain(reached, line => line.StartsWith($"{typeof(Engine)} Void Step"));
        Assert.Contains(reached, line => line.StartsWith("#pragma float "));
        Assert.DoesNotContain(reached, line => line.Contains("gl_Position"));
        Assert.Contains(reached, line => line.StartsWith("Vaskel.MeshFormat Void Write")); // found by its family
    }

    [Fact]
    public void How_the_game_behaves_makes_no_pack_anew()
    {
        var marks = new CodeMarks();

        // How often the wounded bleed, for one.
        foreach (var pack in Pack.All)
            Assert.DoesNotContain(marks.Reached(pack), line => line.StartsWith($"{typeof(AIAction_Hit)} "));
    }

    [Fact]
    public void A_pack_follows_the_waking_of_a_component_that_its_builder_names()
    {
        var cards = new CodeMarks().Reached(Pack.All.Single(pack => pack.Id == "card-art"));

        // OnWake counts where OnFrame doesn't: waking can shape what the builder stores.
        Assert.Contains(cards, line => line.StartsWith($"{typeof(MetaWeaponPart)} Void OnWake"));
    }

    [Fact]
    public void The_valleys_ledge_sees_every_plate()
    {
        using var engine = new Engine();
        ValleyLevel.Make().Copy();
        engine.Step();

        var eye = new Vector3(0, 52, 0) + Person; // on the ledge
        var plates = Find.AllActive<DestructionCollider>();
        // Without this, a level that has lost its plates would pass, as the loop would have
        // nothing to check.
        Assert.NotEmpty(plates);
        foreach (var plate in plates)
        {
            var middle = plate.Get<MeshRenderer>()!.Bounds.Centre;
            // The ray runs from the eye, at height 53.6, to the plate's middle. The first thing it
            // meets must be that plate; anything else stands in the way.
            Assert.True(Physics.RayCast(eye, (middle - eye).Normalised(), out var hit));
            Assert.True(
                hit.Collider.Get<DestructionCollider>() == plate,
                $"{hit.Collider} hides a {plate.Transform.Parent}"
            );
        }
    }

    [Fact]
    public void Registries_find_the_names_of_the_zones_that_shots_hit()
    {
        // Replaces the temporary folder with the content that was really built, which the registry
        // reads. It is set before the engine and the registry are made.
        Folders.Data = BuiltContent.Data;
        using var engine = new Engine();
        new SceneObject("Registry").Add<DRCS>();

        Assert.Equal("Head", DRCS.GetTag((int)Zone.Head));
        // Zones are flags, so a hit can carry two; the name joins them with a comma.
        Assert.Equal("Leg, Armoured", DRCS.GetTag((int)(Zone.Leg | Zone.Armoured)));
    }

    sealed class Notes() : Pack("notes")
    {
        public override void Fill(PackWriter pack)
        {
            pack.Add(
                "Notes.bundle",
                "Timeline",
                new SceneObject("Timeline", Engine.Current.Scenes.Templates).Add<TimelineController>().SceneObject
            );
            // Puts \"deep down\" into the file. A search of the code that follows plain calls
            // alone would miss where that text comes from.
            pack.AddFile("Notes.txt", string.Concat(Words().Select(word => word())));
        }

        static IEnumerable<Func<string?>> Words()
        {
            yield return () => new Word().ToString();
        }

        sealed class Word
        {
            public override string ToString() => "deep down";
        }
    }

    sealed class Large() : Pack("large")
    {
        public override void Fill(PackWriter pack)
        {
            var noise = new byte[50_000];
            // The fixed seed gives the same bytes in each build, so the pack counts as unchanged
            // from one version to the next. Noise hardly shrinks below its 50,000 bytes when
            // packed, which keeps this pack far larger than the small ones.
            new Random(1).NextBytes(noise);
            pack.Add("Large.bundle", "Noise", new TextAsset(Convert.ToHexString(noise)));
        }
    }

    /// <summary>
    /// Bundle, asset and text are all named by the id, so several of these can ship side by side
    /// without a clash.
    /// </summary>
    sealed class Small(string id) : Pack(id)
    {
        public override void Fill(PackWriter pack) => pack.Add($"{Id}.bundle", Id, new TextAsset(Id));
    }

    sealed class Faulty() : Pack("faulty")
    {
        public override void Fill(PackWriter pack)
        {
            // Content is added first and nothing is thrown: the logged error alone must make the
            // pack fail.
            pack.Add("Notes.bundle", Id, new TextAsset(Id));
            Log.Error("[TEST] Something is missing");
        }
    }
}
