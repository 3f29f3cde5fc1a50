/*
 * Checks character skins from loading to unloading: how parts combine on one rig, what copies
 * share, how pooled bodies are reset, how faulty skins fail and how the editor changes gear. Skins
 * are loaded by a prefixed name, "SK:" for a plain factory and "SE:" for an editor, and figures
 * are instantiated from those. Changes of gear go through RefreshSkin followed by some engine
 * steps, and Worn then reads the result from the enabled renderers. Tests that need special parts
 * change the loaded asset through Template before they build a figure.
 */
using Ulvar;
using Vaskel.Showroom;
using static Vaskel.Showroom.ShootingStand;

namespace Vaskel.Tests.Play;

public sealed class SkinTests : IDisposable
{
    /// <summary>
    /// The vest is named twice and the later one wins, yet it keeps the place of the first: the
    /// parts come out as Head 1, Vest 2, Suit 0. The word "nothing" adds no part.
    /// </summary>
    const string Player = "skPLRMHead_1+nothing+skPLRMVest_1+skPLRMSuit_0+skPLRMVest_2";

    /// <summary>
    /// Field initialisers run in the order of the text, so the engine exists before the stand is
    /// built. xUnit makes a new instance of the class for each test case, which gives each an
    /// engine of its own.
    /// </summary>
    readonly Engine engine = new();
    readonly ShootingStand stand = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_compound_skin_is_one_figure_on_one_set_of_bones_whose_parts_can_be_hidden()
    {
        var figure = (CharacterSkinInstance)Load($"SK:{Player}").Instantiate()!;

        Assert.Equal(["Head", "Vest", "Suit"], figure.BodyPartIDs());
        Assert.Equal(["Head 1", "Vest 2", "Suit 0"], Worn(figure));
        var head = figure.BoneTransform(figure.BoneID("Head"))!;
        // Finding the same head transform among the bones of each renderer shows that the parts
        // share a skeleton. The single "Neck" below rules out a second rig left in the figure,
        // even an inactive one.
        Assert.All(figure.Renderers, part => Assert.Contains(head, ((SkinnedRenderer)part).Bones));
        Assert.Single(figure.SceneObject.GetAllBelow<Transform>(includeInactive: true), bone => bone.Name == "Neck");
        // The figure has no helmet, so this also checks that an unknown part name does no harm.
        // The result follows the order Head, Vest, Suit.
        figure.Show(false, ["Vest", "Helmet"]);
        Assert.Equal([true, false, true], figure.Renderers.Select(part => part.Enabled));
    }

    [Fact]
    public void Two_copies_have_their_own_outline_and_blood()
    {
        var (shot, other) = (Spawn("SK:skClerk", new Vector3(0, 0, 20)), Spawn("SK:skClerk", new Vector3(3, 0, 20)));
        var (hers, his) = (shot.Get<CharacterSkinInstance>()!, other.Get<CharacterSkinInstance>()!);

        stand.Fire(Bone(shot, "Shoulders"));
        his.ShowOutline(true);

        Assert.Equal((true, "Ulvar/Player"), Looks(hers));
        // The outline shader outlasts two fades and the third brings the plain one back. Blood
        // stays off throughout, since the other copy was the one hit.
        foreach (var shader in (string[])["Ulvar/PlayerOutline", "Ulvar/PlayerOutline", "Ulvar/Player"])
        {
            his.FadeOutlineColour();
            Assert.Equal((false, shader), Looks(his));
        }

        static (bool, string) Looks(CharacterSkinInstance skin) =>
            (skin.Materials[0].IsKeywordEnabled("BLOOD_ON"), skin.Materials[0].Shader!.Name);
    }

    [Fact]
    public void Whoever_gets_a_body_from_the_pool_has_nothing_of_its_last_light_tint_and_outline()
    {
        var first = Spawn("SK:skClerk", new(0, 0, 10), "PRESET:body brain:cutscene=true:hud=false hit");
        var skin = first.Get<CharacterSkinInstance>()!;
        var cloth = skin.Materials[0];
        new CharacterSkinColoursDefinition { colour1 = [0, 0, 255], colour2 = [255, 0, 0] }.Tint(cloth);
        skin.ShowOutline(true);
        // Proves that the keyword was on before the body went back; otherwise its absence later
        // would show nothing.
        Assert.True(cloth.IsKeywordEnabled("CUTSCENE_ON"));

        CharacterSkinFactory.Destroy(skin);
        var second = Spawn("SK:skClerk", new(0, 0, 10));

        // The same material object shows that the second figure really got the pooled body. With a
        // fresh one the checks below would pass without any reset.
        Assert.Same(cloth, second.Get<CharacterSkinInstance>()!.Materials[0]);
        Assert.Equal(Colour.White, cloth.GetColour("_TintColor1"));
        Assert.Equal((false, "Ulvar/Player"), (cloth.IsKeywordEnabled("CUTSCENE_ON"), cloth.Shader!.Name));
    }

    [Fact]
    public void When_all_copies_of_a_skin_are_in_use_the_log_names_it_once()
    {
        var clerks = Load("SK:skClerk");
        // Opened after the load, so that it hears just what the instantiations log.
        using var log = new HeardLog(LogKind.Error);

        // ToList runs the instantiations once and keeps the results; counting a lazy query would
        // make copies again. Two more than the limit are asked for, so two come back null, but one
        // error line must do for both.
        var copies = Enumerable
            .Range(0, CharacterSkinFactory.MostCopies + 2)
            .Select(_ => clerks.Instantiate())
            .ToList();

        Assert.Equal(2, copies.Count(copy => copy == null));
        Assert.Contains("skClerk", Assert.Single(log));
    }

    [Theory]
    [InlineData("nobody")]
    [InlineData("stray")] // names no archetype
    [InlineData("ghost")] // its rig isn't there
    public void A_skin_that_cannot_be_made_says_so_and_ends_its_load(string skin)
    {
        // The archetype itself is known but its prefab path leads nowhere, so "ghost" gets one
        // step further than "stray" before it fails. "nobody" is not defined at all.
        CharacterManager.Instance.ReadArchetypes([new() { friendlyID = "gone", avatarPrefab = "No/Such/Rig" }]);
        CharacterManager.Instance.ReadSkins([
            new() { friendlyID = "stray" },
            new() { friendlyID = "ghost", archetypeID = "gone" },
        ]);
        using var errors = new HeardLog(LogKind.Error);

        Assert.Null(Load($"SK:{skin}").Instantiate());
        Assert.Contains(errors, line => line.StartsWith("[SKIN]") && line.Contains(skin));
    }

    [Fact]
    public void A_skin_may_use_a_token_that_a_later_one_defines()
    {
        CharacterManager.Instance.ReadSkins([
            new() { friendlyID = "a", bodyPartAssetMapNew = ["Head:$A$/Head01:extra", "Token:half"] },
            new() { friendlyID = "b", bodyPartAssetMapNew = ["Token:$A$:Chars/Soldier"] },
        ]);

        // $A$ becomes Chars/Soldier although skin "b" is read after "a", and the ":extra" behind
        // the path is dropped. "Token:half" has no value and must not turn up as a body part.
        Assert.Equal(
            [new("Head", "Chars/Soldier/Head01")],
            CharacterManager.Instance.SkinDefinition("a", false)!.BodyPartAssetMap().ToList()
        );
    }

    [Fact]
    public void A_skin_stays_until_its_last_unload_and_can_be_loaded_again()
    {
        var factory = Load("SK:skClerk");
        // A second load of the same factory, so it takes two unloads to let the skin go. Between
        // them a copy can still be made.
        Finish(factory.Load());

        factory.Unload();
        var copy = factory.Instantiate()!.GameObject;
        factory.Unload();
        engine.Step();

        Assert.False(copy.Alive());
        // The array may have empty slots, hence the null-conditional access. A count left above
        // zero would mean that a load was not paired with an unload.
        Assert.All(
            AssetManager.Instance.AssetRefArray.Where(asset => asset?.AssetPath?.Contains("Clerk") == true),
            asset => Assert.Equal(0, asset.AssetRefCount)
        );
        // A live mesh shows that the new load did not hand out the one that was destroyed.
        Assert.True(((SkinnedRenderer)Load("SK:skClerk").Instantiate()!.Renderers[0]).Mesh.Alive());
    }

    [Fact]
    public void Quick_changes_of_gear_leave_the_menu_figure_in_exactly_the_last_choice()
    {
        var editor = (CharacterSkinEditor)Load($"SE:{Player}");
        var figure = (CharacterSkinInstance)editor.Instantiate()!;
        // With asynchronous loading a choice can still be on its way when the next one is made,
        // which is the case under test.
        AssetManager.Instance.asyncLoading = true;

        foreach (var vest in (int[])[0, 3, 1])
        {
            editor.RefreshSkin(
                new Dictionary<string, string> { ["head"] = "skPLRMHead_2", ["vest"] = $"skPLRMVest_{vest}" }
            );
            // One step lets the load of vest 0 begin before it is overtaken. Vests 3 and 1 follow
            // each other with no step between them.
            if (vest == 0)
                engine.Step();
        }
        for (var frame = 0; frame < 100_000 && !Worn(figure).Contains("Vest 1"); frame++)
            engine.Step();
        // Extra time in which a late load of an abandoned vest would show itself on the figure.
        Step(0.2f);

        Assert.Equal(["Head 2", "Vest 1"], Worn(figure));
        // One reference for the head and one for the vest. More would mean that a discarded
        // choice, or a part of the first outfit, is still held.
        Assert.Equal(
            2,
            AssetManager
                .Instance.AssetRefArray.Where(asset => asset?.AssetPath?.Contains("skPLRM") == true)
                .Sum(asset => asset.AssetRefCount)
        );
    }

    [Fact]
    public void What_a_part_hangs_on_the_bones_comes_and_goes_with_it()
    {
        // This is the loaded asset, not a copy, so what is added here appears on vests built from
        // it later. It therefore has to be done before the figure is made.
        var vest = Template("skPLRMVest_2");
        Child(vest, "Radio").Add<MoveObjectToRig>().targetBoneName = "Spine";
        var holder = Child(vest.Transform.FindBelow("Shoulders")!.SceneObject, "Holder");
        holder.Add<AvatarReparenter>();
        Child(holder, "Lamp");
        var editor = (CharacterSkinEditor)Load($"SE:{Player}");
        var figure = editor.Instantiate()!.GameObject;

        Wear("skPLRMVest_2");
        Assert.Equal(["Spine", "Shoulders"], Carriers());
        Wear("skPLRMVest_1");
        // The search includes inactive objects, so the radio and lamp must be gone, not merely
        // hidden.
        Assert.Empty(Carriers());

        void Wear(string skin)
        {
            editor.RefreshSkin(new Dictionary<string, string> { ["vest"] = skin });
            Step(0.2f);
        }

        // Gives the parent of the radio first, then of the lamp. The lamp is built under Holder
        // but must end up directly on the bone.
        IEnumerable<string> Carriers() =>
            from name in (string[])["Radio", "Lamp"]
            from thing in figure.GetAllBelow<Transform>(includeInactive: true)
            where thing.Name == name
            select thing.Parent!.Name;

        static SceneObject Child(SceneObject parent, string name)
        {
            var child = new SceneObject(name, parent.Scene);
            child.Transform.Parent = parent.Transform;
            return child;
        }
    }

    [Fact]
    public void A_helmet_hides_the_hair_that_is_linked_into_a_head_until_it_is_taken_off()
    {
        var head = Template("skPLRMHead_1");
        var hair = new SceneObject("Hair", head.Scene).Add<PrefabLink>();
        hair.Transform.Parent = head.Transform;
        // The pads stand in for hair, so the name "Pads 0" in the expected lists means that the
        // hair is showing.
        hair.PrefabLinkObject = Template("skPLRMPads_0");
        head.Add<CharacterPartCompatibility>().markedParts = [new() { partID = "Hair", partPrefabLink = hair }];
        Template("skPLRMHelmet_1").Add<CharacterPartCompatibility>().excludeParts = ["Hair"];
        var editor = (CharacterSkinEditor)Load($"SE:{Player}");
        var figure = (CharacterSkinInstance)editor.Instantiate()!;

        Wear("skPLRMHelmet_1");
        Assert.Equal(["Head 1", "Helmet 1"], Worn(figure));
        Wear("skPLRMHelmet_0");
        // Helmet 0 excludes nothing and shows no mesh of its own, so the hair is back and no
        // helmet is listed.
        Assert.Equal(["Head 1", "Pads 0"], Worn(figure));

        void Wear(string helmet)
        {
            editor.RefreshSkin(new Dictionary<string, string> { ["head"] = "skPLRMHead_1", ["helmet"] = helmet });
            Step(0.2f);
        }
    }

    /// <summary>
    /// Finds the one asset behind a skin and waits for its load to finish. Single throws if the
    /// skin has no part or more than one, so compound skins can't be used here.
    /// </summary>
    static SceneObject Template(string skin)
    {
        var path = CharacterManager.Instance.SkinDefinition(skin, false)!.BodyPartAssetMap().Values.Single();
        var asset = AssetManager.LoadAsset(path, asyncLoad: true);
        Finish(asset);
        return asset.GetAsset<SceneObject>()!;
    }

    /// <summary>
    /// Goes by the enabled flag, so hidden parts are left out, while parts on inactive objects
    /// still count. The names are those of the meshes, such as "Vest 2".
    /// </summary>
    static IEnumerable<string> Worn(CharacterSkinInstance figure) =>
        figure
            .SceneObject.GetAllBelow<SkinnedRenderer>(includeInactive: true)
            .Where(part => part.Enabled)
            .Select(part => part.Mesh!.Name);
}
