/*
 * Lists the screens that the tour visits outside of play with others, each as a name and the steps
 * that lead there. A step is an Action on the game, so steps can be joined with + and then run in
 * order. Many stops share one player, which is why a stop that takes energy, cash or a weapon, or
 * gives one, puts things right in its Leave. Campaign holds what can be visited again and again;
 * Firsts holds what changes the player's belongings for good. Each makes one stop for every entry
 * of a list, and the small methods are steps used by several stops.
 */
using MenuModes = MenuController.MenuModes;
using Step = System.Action<Vaskel.Tests.WholeGame>;

namespace Vaskel.Tests;

// What a player sees alone: the globe, the armoury, cards, options, offers and the store.
static partial class Tour
{
    /// <summary>
    /// The weapon that the stops show and that Firsts upgrades, so it has to be among the player's
    /// own.
    /// </summary>
    const string Rifle = "weaponRifleR1";
    /// <summary>
    /// Has to be unowned whenever a stop shows it for sale. Only "New weapon" in Firsts buys it to
    /// keep.
    /// </summary>
    const string BetterRifle = "weaponRifleR2";
    /// <summary>
    /// Taken away before it is put on, so that the stop shows gear that is tried on and not owned.
    /// </summary>
    const string Helmet = "gearHelmet02";
    /// <summary>
    /// Its card is handed out as "gearFace03_1_1" before the armoury opens, and is then found in
    /// the strip by this shorter name.
    /// </summary>
    const string DearGear = "gearFace03";

    // They come at moments that nobody can count on, such as a third death.
    static readonly string[] offers =
    [
        "DieAmmo",
        "DieRifle",
        "DieRifleArena",
        "DieHandgun",
        "DieRifleBoss",
        "DieBoss",
        "LowEnergy",
        "LootDrop",
        "StarterWeaponPack4",
    ];

    /// <summary>
    /// Each becomes a control's name, such as "Slot helmet", so the spelling has to match the
    /// game's.
    /// </summary>
    static readonly string[] gearSlots = ["helmet", "face", "pads", "head", "vest", "suit"];

    /// <summary>
    /// Built anew at each reading. The stops for supplies take the rewards when they leave, as the
    /// chest would otherwise stay open in front of the next stop. The three lists at the end are
    /// spread in after the single screens, so their order here is the order of the tour. An entry
    /// such as "Gold" opens the store, presses that shelf and waits until it is filled.
    /// </summary>
    static TourStop[] Campaign =>
        [
            Stop("Quit", Press("Quit")),
            Stop("Supplies", OpenSupplies) with
            {
                Leave = static game => game.TakeRewards(),
            },
            Stop("Card from supplies", OpenSupplies, ClickBeside, ClickBeside) with
            {
                Leave = static game => game.TakeRewards(),
            },
            Stop("Settings", Press("Options", "Settings")),
            Stop("Social network", Press("Options", "Social")),
            Stop("Help", Press("Options", "Help")),
            Stop("Reminders", Press("Options", "Settings", "Reminders")),
            Stop("Muted players", Press("Options", "Settings", "Muted players")),
            Stop("Account", Press("Options", "Settings", "Account and sign-in")),
            Stop("Advert", static game => game.ClickOn(MenuOverlay_TopStrip.GetFreeGoldButton()!)),
            Stop("Store", OpenStore),
            .. Each("Store", ["Offers", "Gold", "Cash", "Power-ups"], shelf => [OpenStore, Press(shelf), ShelfIsFull]),
            .. Each("Offer", offers, kind => [game => MakeOffer(game, kind)]),
            .. Globe,
            .. Missions,
            .. Armoury,
        ];

    /// <summary>What a player sees only so often, as it changes what he owns.</summary>
    public static TourStop[] Firsts =>
        [
            Stop(
                "New level",
                Give("commodityXP:1000"),
                static game => game.WaitUntil(static () => Find.Active<ModalDialog_LevelUp>() != null)
            ) with
            {
                Leave = static game => game.PutAwayDialogs(),
            },
            Stop(
                "Part on its way",
                ToArmoury,
                static game => game.Upgrade(Rifle, WeaponManager.WeaponStatID.Damage),
                static game => game.Upgrade(Rifle, WeaponManager.WeaponStatID.Damage),
                Press("Order")
            ),
            Stop("Upgraded part", ToArmoury, ShowWeapon(Rifle), Press("Damage"), HaveItAtOnce),
            Stop("New weapon", ToArmoury, ShowWeapon(BetterRifle), BuyWeapon),
            Stop("Promotion", ToArmoury, Press("Tab perks", "Promote")),
        ];

    /// <summary>The first levels come at once anyway.</summary>
    static void HaveItAtOnce(WholeGame game) =>
        game.Press(WholeGame.Armoury.partOptions.buttonPurchaseB.GetUI()!.IsShown() ? "Hurry" : "Order");

    /// <summary>
    /// Each stop goes to the globe itself and so doesn't depend on where the one before it ended.
    /// For "Missing energy" the mission is chosen first and the energy taken after that, just
    /// before the job is accepted. Leaving it closes the dialog and gives 12 back, without which
    /// the missions further on couldn't be started.
    /// </summary>
    static TourStop[] Globe =>
        [
            Stop("Globe", ToGlobe),
            Stop("Mission without gear", ToGlobe, Choose("SHP/sn1")),
            Stop("Second region", ToGlobe, static game => game.TurnGlobeTo("RegionPRT")),
            Stop("Third region", ToGlobe, static game => game.TurnGlobeTo("RegionDAM")),
            Stop("Region cards", ToGlobe, Press("Cards of")),
            Stop("Star reward", ToGlobe, static game => game.ClickOn(StarReward)),
            Stop("Upgrade needed", ToGlobe, Choose("SHP/sr5"), Press(WholeGame.TakeTheJob)),
            Stop("New weapon needed", ToGlobe, Choose("DAM/sr1"), Press(WholeGame.TakeTheJob)),
            Stop(
                "Missing energy",
                ToGlobe,
                Choose("SHP/sr1"),
                TakeAway("commodityEnergy"),
                Press(WholeGame.TakeTheJob)
            ) with
            {
                Leave = Escape + Give("commodityEnergy:12"),
            },
        ];

    /// <summary>
    /// "Loading" starts its mission by hand and stops before the start button, so leaving it has to
    /// press that button before it can quit. The others begin in a running mission. Where a mission
    /// ends, Leave goes by way of the results instead. A loss is brought about by calling the
    /// timeout directly, which saves waiting for the clock; a win takes one shot at the collector's
    /// head. The results get 6 s more after their screen opens, so that they are complete when
    /// looked at.
    /// </summary>
    static TourStop[] Missions =>
        [
            Stop("Loading", ToGlobe, Choose("SHP/sr1"), Press(WholeGame.TakeTheJob), Text("Start")) with
            {
                Leave = Press("Start") + QuitMission,
            },
            Playing("Mission"),
            Playing("Scope", static game => game.RaiseScope()),
            Playing("Pause", Press(Key.Escape)),
            Playing("Options in a mission", Press(Key.Escape), Press("Options")),
            Playing("Power-up for sale", TakeAway("commoditySlowMo"), Press(Key.Digit1)),
            Playing(
                "Power-up in a pause",
                TakeAway("commoditySlowMo"),
                Press(Key.Digit1),
                static game => game.Wait(1),
                Give("commoditySlowMo:3"),
                Press(Key.Escape),
                Text("Slow the world down")
            ),
            Playing("No energy to restart", TakeAway("commodityEnergy"), Press(Key.Escape), Press("Restart")) with
            {
                Leave = QuitMission + Give("commodityEnergy:12"),
            },
            Playing("Mission lost", static _ => WholeGame.Mission.OnMissionTimeout(), Text("Time ran out")) with
            {
                Leave = LeaveResults,
            },
            Playing(
                "Results of a loss",
                static _ => WholeGame.Mission.OnMissionTimeout(),
                static game => game.WaitFor(MenuModes.missionComplete),
                static game => game.Wait(6)
            ) with
            {
                Leave = LeaveResults,
            },
            Playing(
                "Results",
                static game => game.RaiseScope(),
                static game => game.ShootInTheHead("collector"),
                static game => game.WaitFor(MenuModes.missionComplete),
                static game => game.Wait(6)
            ) with
            {
                Leave = LeaveResults,
            },
        ];

    /// <summary>
    /// "Rifles" has no tab to press, as the armoury opens there; the other five tabs come from the
    /// list. "Offer before a weapon" and "Not enough cash" both need the better rifle unowned, so
    /// the first takes it away again when it leaves. The second takes the cash only once the weapon
    /// is shown and gives back 1000000. "Weapon alone" clicks at 40 % of the width and 80 % of the
    /// height, at (400, 400) on a screen of 1000 by 500.
    /// </summary>
    static TourStop[] Armoury =>
        [
            Stop("Rifles", ToArmoury),
            .. Each(
                "Armoury",
                ["automatic", "shotgun", "pistol", "gear", "perks"],
                tab => [ToArmoury, Press($"Tab {tab}")]
            ),
            Stop("Weapon", ToArmoury, ShowWeapon(Rifle)),
            Stop(
                "Weapon alone",
                ToArmoury,
                ShowWeapon(Rifle),
                static game => game.ClickAt(new(Screen.Width * 0.4f, Screen.Height * 0.8f))
            ),
            Stop("Weapon part", ToArmoury, ShowWeapon(Rifle), Press("Damage")),
            Stop("Weapon for sale", ToArmoury, ShowWeapon(BetterRifle)),
            Stop("Offer before a weapon", ToArmoury, ShowWeapon(BetterRifle), Press("Buy")) with
            {
                Leave = Escape + TakeAway(BetterRifle), // who declines gets the weapon
            },
            Stop("Not enough cash", ToArmoury, ShowWeapon(BetterRifle), TakeAway("commodityCash"), BuyWeapon) with
            {
                Leave = Escape + Give("commodityCash:1000000"),
            },
            Stop("Thermal view", ToArmoury, Press("Tab gear", "Thermal")),
            Stop("Tool tip", ToArmoury, Press("Tab gear", "Gear rating")),
            .. Each("Gear", gearSlots, slot => [ToArmoury, Press("Tab gear", $"Slot {slot}")]),
            Stop(
                "Gear with long prices",
                Give($"{DearGear}_1_1"),
                ToArmoury,
                Press("Tab gear", "Slot face"),
                static game => game.ClickOn(game.CardInStrip(WholeGame.Armoury.globalUI.gearUI, DearGear))
            ),
            Stop(
                "Gear that was tried on",
                ToArmoury,
                TakeAway(Helmet),
                static game => game.PutOn(Helmet),
                Press(Key.Escape)
            ),
            Stop(
                "Card",
                ToArmoury,
                Press("Tab perks"),
                static game => game.ClickOn(WholeGame.Armoury.globalUI.perksUI.selectedCard.uiButtonSelectedCard)
            ),
            Stop("Boost", ToArmoury, Press("Tab perks", "Boost")),
            Stop(
                "Purchase",
                ToArmoury,
                Press("Tab perks", "Boost"),
                static game => game.ClickOn(Find.Active<ModalDialog_PurchaseGoldSquare>()!.buttonPurchase!.GetUI()!)
            ),
        ];

    /// <summary>
    /// Looked up at each use, since the scene has to be loaded first. It is of use only after
    /// ToGlobe.
    /// </summary>
    static UIImage StarReward =>
        Helper.FindInChildren<UIImage>(
            MenuController.GetSceneRootNode(MenuMode_MissionSelect.modeScene)!,
            "Image: Reward"
        )!;

    /// <summary>
    /// Comes after the press on a shelf. A dialog that isn't there yet fails the pattern just like
    /// one whose purchase element is still inactive, so both cases go on waiting.
    /// </summary>
    static void ShelfIsFull(WholeGame game) =>
        game.WaitUntil(static () =>
            Find.Active<ModalDialog_PurchaseCommodity>() is { uiElementPurchase.SceneObject.Active: true }
        );

    /// <summary>Has a chest go on with its next card.</summary>
    static void ClickBeside(WholeGame game)
    {
        // On a screen of 1000 by 500 this is (900, 450). The second of waiting after it lets the
        // next card come before another click, as "Card from supplies" clicks twice.
        game.ClickAt(new(Screen.Width * 0.9f, Screen.Height * 0.9f));
        game.Wait(1);
    }
}
