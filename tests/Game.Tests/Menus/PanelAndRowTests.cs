/*
 * Puts menu rows, tiles, cards and portraits into a running game and checks what they show and
 * which assets they hold. A test starts its own game with InMainMenu, hangs a copy of a prefab or
 * kit template in the middle of the picture through Shown, fills it with data and asserts after
 * some game time has passed. The waits belong to the checks: several asserts look at a slide, a
 * fade or a release while it is still going on, so a changed length changes what they see.
 */
using Vaskel.Content.Screens;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Menus;

public class PanelAndRowTests
{
    static readonly long Codex = ProfileIconManager.BuildCodex(face: 0, head: 2, helmet: 1, pads: 0, suit: 1, vest: 1);

    [Fact]
    public void Arena_rows_slide_past_each_other_when_ranks_change_and_get_their_portraits()
    {
        using var game = InMainMenu();
        var column = Shown(Kit.Column(Space.XS).SceneObject).Get<UIElement>()!;

        // Rank equals index, so the rows start in the order in which they are added.
        var entries = Enumerable
            .Range(0, 3)
            .Select(i => new MissionScorecardEntry($"{i}", "", new() { HeadPack = Codex }, i) { rank = i })
            .ToList();
        var rows = entries.ConvertAll(entry =>
        {
            var row = XUIPanelArenaRankingEntryItem.Create(isPlayer: entry.charID == 0)!;
            row.Populate(entry);
            column.AddChild(row.GetUI());
            return row;
        });
        // The heights taken next serve as the resting places for both later checks, so the column
        // has to be settled first.
        game.Wait(1);
        var before = Heights();

        (entries[0].rank, entries[2].rank, entries[2].score) = (2, 0, 750);
        // A tenth of a second catches the rows in the middle of their slide.
        game.Wait(0.1f);

        // The last row is on its way up to the first place. It has to be 5 units clear of both
        // ends, so a row that jumps fails as well as one that stands still.
        Assert.InRange(Heights()[2], before[0] + 5, before[2] - 5);
        game.Wait(3);
        // Ranks 0 and 2 have changed places and rank 1 stays where it was.
        Assert.Equal([before[2], before[1], before[0]], Heights());
        Assert.Equal("750", rows[2].uiTextBlockCaption!.Text);
        Assert.All(rows, row => Assert.NotNull(row.profileIconUI!.uiImageIcon!.ImageMaterial));

        List<float> Heights() => rows.ConvertAll(row => MathF.Round(UIHelper.GetRegionRect(row.GetUI()!).Y));
    }

    [Fact]
    public void A_portrait_that_is_given_up_halfway_does_not_hold_up_the_next()
    {
        using var game = InMainMenu();
        var (first, second) = (Icon(), Icon());

        // Without the cache both portraits have to be rendered, although they show the same face.
        first.Show(Codex, useCache: false);
        second.Show(Codex, useCache: false);
        // No time passes between the calls, so the first is given up before it can be finished.
        first.CleanUp();
        game.Wait(2);

        Assert.Equal(
            UIViewport3D.OneShotRenderModeType.UsingCapture,
            second.uiViewport3DContentCharacter!.OneShotRenderMode
        );
        // The spinner still turns on the first, which shows that its portrait never arrived.
        Assert.True(first.uiElementWaitSpinner!.IsShown());

        static XUIProfileIcon Icon() =>
            Shown(MenuController.uiPrefabs!.prefabPanelScorecardEntryItem!).GetBelow<XUIProfileIcon>()!;
    }

    [Fact]
    public void Names_of_players_and_cartels_show_as_they_were_written()
    {
        using var game = InMainMenu();
        // Both names hold something that looks like markup and is never closed.
        const string player = "<s2>Ann",
            cartel = "<#FF0000>Herons";
        var block = Shown(PlayerRows.Character().SceneObject);
        var row = Shown(MenuController.uiPrefabs!.prefabPanelScorecardEntryItem!);

        var character = new XUICharacter();
        character.Bind(block.Get<UIElement>());
        character.Populate(player, league: null, cartel, emblem: 0, weaponID: "");
        row.Get<XUIPanelScorecardEntryItem>()!
            .Populate(new MissionScorecardEntry("1", player, new() { CartelName = new(cartel) }, 0), isPlayer: false);

        foreach (var shown in (SceneObject[])[block, row])
        {
            // A name that was read as markup would lose its tag in the stripped text, and "Ann"
            // alone does not match.
            var texts = shown.GetAllBelow<UITextBlock>().ConvertAll(static text => text.RichTextStrippedText);
            Assert.Contains(player, texts);
            Assert.Contains(cartel, texts);
        }
    }

    [Fact]
    public void A_tiles_pictures_are_each_held_until_they_have_faded()
    {
        using var game = InMainMenu();
        var tile = Shown(MenuController.uiPrefabs!.prefabPanelTypeB!).Get<XUIPanelTypeB>()!;
        string[] paths = [.. "Armour Lucky Ghost".Split(' ').Select(perk => $"Assets/Content/Cards/perk{perk}.mat")];
        // The tile's own material, which has to be back when the loaded pictures are given up.
        var own = tile.uiImageMain!.ImageMaterial = UIMaterialManager.UlvarGUITransparentMaterial(clone: true);

        foreach (var path in paths)
        {
            tile.LoadDynamicImage(path);
            game.Wait(1.5f);
        }

        // The pictures were loaded at 0, 1.5 and 3 seconds, and it is now 4.5. The first has been
        // fading for 3 seconds and is let go, the second for 1.5 and is still held at an alpha of
        // about 0.4, the third is on show.
        Assert.Equal([0, 1, 1], Holders());
        Assert.Equal(0.4f, tile.uiImageMainPrevious!.TintColour.A, 0.1f);
        game.Wait(1.5f);
        Assert.Equal([0, 0, 1], Holders());
        tile.ReleaseDynamicImage();
        Assert.Equal([0, 0, 0], Holders());
        Assert.Same(own, tile.uiImageMain.ImageMaterial);

        // A path that is not found throws here and does not pass for a count of 0.
        IEnumerable<int> Holders() => paths.Select(path => AssetManager.FindAsset(path)!.AssetRefCount);
    }

    [Fact]
    public void A_briefing_shows_a_given_picture_until_it_gets_another_and_holds_none_afterwards()
    {
        using var game = InMainMenu();
        var card = Shown(MissionCards.Large(out _).SceneObject).Get<XUIPanelMissionGlobeMission>()!;
        var (first, second) = (new Texture2D(2, 2), new Texture2D(2, 2));

        card.SetImage(first, uniqueTexture: true);
        var (material, copy) = (
            card.uiImageBackground.ImageMaterial!,
            card.uiImageBackground.ImageMaterial!.MainTexture
        );
        // A unique texture is shown as a copy, so the card has something of its own to destroy
        // later.
        Assert.NotSame(first, copy);
        // The same picture given twice keeps the material that is there.
        card.SetImage(first, uniqueTexture: true);
        Assert.Same(material, card.uiImageBackground.ImageMaterial);
        card.SetImage(second, uniqueTexture: false);
        game.Wait(0.1f);

        Assert.Same(second, card.uiImageBackground.ImageMaterial!.MainTexture);
        // Both the material and the copied texture have to be gone once another picture has
        // replaced them.
        Assert.False(material.Alive() || copy.Alive());
        card.Release();
        game.Wait(0.1f);
        // The second picture was shown without a copy. It belongs to the caller and has to outlive
        // the card's release.
        Assert.True(second.Alive());
        Assert.Same(card.bgImageDefaultMaterial, card.uiImageBackground.ImageMaterial);
    }

    [Fact]
    public void A_cards_frames_grow_with_it_however_often_it_changes()
    {
        using var game = InMainMenu();
        var card = XUIMiniCard.Create(autoLoadImage: false)!;

        int Thickness(float width)
        {
            card.SetSizeFromWidth(width);
            card.PopulateAsMystery();
            return card.uiBorderRarity!.Border.left;
        }

        // The border is 11 at a width of 200, so 100 gives 5.5, rounded to 6, and 400 gives 22.
        // Scaling from the last rounded border would give 24 at 400 and 12 on the way back to 200.
        Assert.Equal([11, 6, 22, 11], new float[] { 200, 100, 400, 200 }.Select(Thickness));
    }

    [Fact]
    public void The_weapon_select_goes_on_to_the_next_kind_by_a_tap_and_to_any_by_sliding()
    {
        using var game = InMainMenu();
        WeaponManager.GetCraftingEditor().weaponTypeEquippedToBaseID = new()
        {
            ["rifle"] = "weaponRifleR1",
            ["pistol"] = "weaponPistolR1",
            ["shotgun"] = "weaponShotgunR1",
        };
        var select = Shown(WeaponSelect.Make(out _).SceneObject).Get<XUIInGameWeaponSelect>()!;
        List<string?> chosen = [];
        select.SetEventHandler(chosen.Add);
        select.Setup();
        game.Wait(0.5f);

        foreach (var part in (UIElement[])[select.uiImageActive!, select.GetUI()!, select.uiImageActive!])
        {
            game.ClickOn(part);
            game.Wait(1.5f);
        }

        // Three clicks make only two choices, from the rifle to the pistol and on to the shotgun.
        Assert.Equal(["weaponPistolR1", "weaponShotgunR1"], chosen);
        foreach (var option in (int[])[3, 1, 4])
        {
            game.Drag(select.uiImageActive!, select.panelOptions[option]);
            game.Wait(1.5f);
        }

        // The first two entries come from the taps. Option 3 is the shotgun, which is already
        // chosen and is reported again, 1 the pistol and 4 the rifle.
        Assert.Equal(["weaponShotgunR1", "weaponPistolR1", "weaponRifleR1"], chosen[2..]);
        Assert.False(select.uiElementOptions!.SceneObject.Active);
    }

    /// <summary>A copy in the middle of the picture.</summary>
    static SceneObject Shown(SceneObject template)
    {
        // The copy is added to the grid of a root with the menu's camera, which gives it a layout
        // and a place on the screen. The template itself is left as it was.
        var root = Kit.Root("Test", Kit.Pile().At(Anchor.MiddleCentre), camera: MenuController.MainUICamera())
            .SceneObject.Copy();
        var copy = template.Copy();
        root.GetBelow<UIGrid>()!.AddChild(copy.Get<UIElement>());
        return copy;
    }
}
