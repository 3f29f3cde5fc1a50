/*
 * Collects the smaller panels on two sheets, one of tiles and cards and one of rows about players.
 * Compose only builds and arranges them, dropping the components that the builders hand out.
 * Populate finds the components again by type in the copy, since that is what has to be filled.
 * Where a panel appears several times, its index decides the state it shows. Entry and Duellist
 * make up the data for the second sheet.
 */
using Vaskel.Content;
using Vaskel.Content.Screens;
using Vaskel.Content.Weapons;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

public sealed class SheetOfTiles : ScreenExhibit
{
    protected override bool OverWorld => false;

    /// <summary>
    /// In the lambdas whose parameter is called _, a bare "out _" would mean that parameter, so
    /// "out var _" is needed to discard the value. Elsewhere the short form will do.
    /// </summary>
    protected override SceneObject Compose() =>
        Column(
                Space.L,
                Row(Space.M, Several(4, _ => Tiles.Choice(out var _).Sized(220, 130))),
                Row(
                    Space.M,
                    Tiles.Feature(out _).Sized(260, 160),
                    Several(2, _ => Tiles.Collection(out var _)),
                    Tiles.Task(out _),
                    Tiles.Weapon(out _)
                ),
                Row(
                    Space.XL,
                    Column(Space.XS, Several(4, _ => Tiles.Statistic(out var _))).Wide(480),
                    WeaponSelect.Make(out _),
                    Column(
                        Space.L,
                        Cards.BoostSquare(out _),
                        Cards.Chest(out _, ModalDialog_CardReward.ChestType.PVPLarge).At(Anchor.Left)
                    )
                )
            )
            .At(Anchor.MiddleCentre)
            .SceneObject;

    protected override void Populate(SceneObject copy)
    {
        // One picture of a chest is made here and given to the feature, the collections and the
        // task.
        var chest = KitAssets.PictureMaterial(
            "Chest",
            Photo.Of(Chests.Make(ModalDialog_CardReward.ChestType.GoldChest), 256, 200)
        );
        foreach (var (index, choice) in copy.GetAllBelow<XUIPanelTypeA>().Index())
        {
            choice.PopulateHeader("Barrel", rightAlign: false, Icon.Scope);
            choice.ShowBodyText("240 m", rightAlign: true);
            choice.ShowHeaderHighlight("Level 4", isHighlighted: index == 2);
            choice.ShowProgress(0.4f);
            // The four tiles get the states 0, 0, 1 and 2. The second repeats state 0 because it
            // is the one shown as selected, so selection is seen without another state mixed in.
            choice.ShowState((XUIPanelTypeA.State)Math.Max(0, index - 1));
            choice.ShowSelected(index == 1);
        }
        var feature = copy.GetBelow<XUIPanelTypeB>()!;
        feature.PopulateHeader("Treasure");
        feature.ShowProgress(0.6f, showAsGreyed: false);
        feature.ShowFooter("Three of five found", "", Icon.Chest);
        feature.uiImageMain!.ImageMaterial = chest;
        // Of the two collections the first is selected and the second locked, so each tile shows
        // one state.
        foreach (var (index, collection) in copy.GetAllBelow<XUIPanelTypeC>().Index())
        {
            collection.Populate("Trunks", total: 12, completed: 5);
            collection.ShowLocked(index == 1);
            collection.ShowSelected(index == 0);
            collection.uiImageBody!.ImageMaterial = chest;
        }
        var task = copy.GetBelow<XUIPanelTypeD>()!;
        task.Populate("The vault", "", stars: 2, Ink.Information, isPlayable: true);
        task.uiImageMain!.ImageMaterial = chest;
        task.uiImageMain.SetShown(true);
        var weapon = copy.GetBelow<XUIWeaponWallItem>()!;
        // The definition is made up on the spot and holds only the few values set here; the rest
        // keep their defaults.
        weapon.SetWeaponDefinition(
            new()
            {
                friendlyID = "weaponRifleR1",
                minRegion = 1,
                maxRegion = 2,
                hideInMenu = true,
            }
        );
        // Takes whichever of the player's weapons comes first, and throws if there is none. The
        // picture is of this rifle, independent of the definition above.
        var rifle = WeaponsPack.PlayersWeapons().First();
        // The weapon and its shadow are given the same material, so their outlines match.
        weapon.uiImageWeapon!.ImageMaterial = weapon.uiImageWeaponShadow!.ImageMaterial = KitAssets.PictureMaterial(
            rifle.Name,
            CardModels.Picture(CardModels.Weapon(rifle))
        );
        weapon.uiImageWeapon.SetShown(true);
        weapon.uiImageWeaponShadow.SetShown(true);
        // The four rows get the states 0, 1, 2 and 0 again, and the last is dimmed to tell it from
        // the first. Progress runs from 1 to 4, and the first row has an empty second text where
        // the others have "+12".
        foreach (var (index, row) in copy.GetAllBelow<XUIPanelStatistic>().Index())
        {
            row.ShowTitle("Damage");
            row.SetTexts("85", index == 0 ? "" : "+12", showDeltaIcon: true);
            row.ShowProgress(index + 1);
            row.ShowState((XUIPanelStatistic.State)(index % 3));
            row.ShowDimmed(index == 3);
        }
        copy.GetBelow<XUIInGameWeaponSelect>()!.uiElementOptions!.SceneObject.Active = true;
        var square = copy.GetBelow<XUIMiniCardGoldSquare>()!;
        (square.uiTextBlock!.Text, square.uiTextBlock.FontColour) = ("3", Colour.Black);
        (square.uiTextBlockBoost!.Text, square.uiTextBlockNextBoost!.Text) = ("Boost 6%", "Next Boost 8%");
        var closed = copy.GetBelow<XUIChestCard>()!;
        (closed.uiTextBlockTimer!.Text, closed.uiTextBlockFooter!.Text) = ("3h", "Locked");
    }
}

public sealed class SheetOfPlayers : ScreenExhibit
{
    /// <summary>
    /// The row builders' results are turned into elements with Get, because the kit's columns and
    /// panels arrange elements.
    /// </summary>
    protected override SceneObject Compose() =>
        Column(
                Space.L,
                PlayerRows.DuelBanner(out _),
                Row(
                    Space.L,
                    Panel(Column(Space.XS, Several(3, _ => PlayerRows.Scorecard().Get<UIElement>()!))).Wide(520),
                    Column(Space.XS, Several(3, _ => PlayerRows.Ranking("Row").Get<UIElement>()!)),
                    Panel(
                            Column(
                                0,
                                PlayerRows.Result("Row").Get<UIElement>(),
                                PlayerRows.Reward(left: true).Get<UIElement>(),
                                PlayerRows.Opponent().Get<UIElement>()
                            )
                        )
                        .Wide(320)
                )
            )
            .At(Anchor.MiddleCentre)
            .SceneObject;

    protected override void Populate(SceneObject copy)
    {
        var banner = copy.GetBelow<XUIInGamePvPRound>()!;
        // The two sides mirror each other, one kill against one death, and only the second has a
        // cartel, so the banner is seen with and without one.
        banner.PopulateGeneric(
            Duellist("Heron", "", kills: 1, deaths: 0),
            Duellist("Magpie", "Night Shift", kills: 0, deaths: 1),
            2,
            false,
            "Rifles only"
        );
        banner.ShowIntro();
        // The first row, rank 0, is marked as the player's own.
        foreach (var (rank, row) in copy.GetAllBelow<XUIPanelScorecardEntryItem>().Index())
            row.Populate(Entry(rank), isPlayer: rank == 0);
        foreach (var (rank, row) in copy.GetAllBelow<XUIPanelArenaRankingEntryItem>().Index())
            row.Populate(Entry(rank));
        copy.GetBelow<XUIPanelArenaResultsEntryItem>()!
            .PopulateReward2("First", "commodityCash", 1200, "commodityHard", 5);
        copy.GetBelow<XUIPanelArenaRewardsEntryItem>()!.PopulateReward("Each kill", "commodityCash", 40);
        copy.GetBelow<XUIPanelMissionOpponent>()!.Populate("Magpie", "2,400", Ink.Paper, useTeleTyper: false);
    }

    /// <summary>
    /// Results fall with the rank, so the rows come out already in order: ranks 0, 1 and 2 score
    /// 3000, 2350 and 1700, with 12, 11 and 10 kills. From rank 5 on the score would be negative.
    /// The name counts from 1, so rank 0 is "Bot 1".
    /// </summary>
    static MissionScorecardEntry Entry(int rank) =>
        new($"{rank}", $"Bot {rank + 1}", new(), rank)
        {
            rank = rank,
            score = 3000 - 650 * rank,
            kills = 12 - rank,
            deaths = rank,
        };

    /// <summary>
    /// The name goes in twice, as the PID and inside the client data, which the profile holds as
    /// JSON text and not as an object.
    /// </summary>
    static MetaPvPProfile Duellist(string name, string cartel, int kills, int deaths) =>
        new()
        {
            PID = name,
            Data = new PVPClientData(0, new(name), "", "", [], "", new()).ToJson(),
            CartelName = new(cartel),
            Kills = kills,
            Deaths = deaths,
        };
}
