using MenuModes = MenuController.MenuModes;
using Step = System.Action<Vaskel.Tests.WholeGame>;

namespace Vaskel.Tests;

// What a player sees alone: the globe, the armoury, cards, options, offers and the store.
static partial class Tour
{
    const string Rifle = "weaponRifleR1";
    const string BetterRifle = "weaponRifleR2";

    // They come at moments that nobody can count on, such as a third death.
    static readonly string[] offers =
    [
        "DieAmmo",
        "DieRifle",
        "DieRifleArena",
        "DieHandgun",
        "DieRifleBoss",
        "LootDrop",
        "StarterWeaponPack4",
    ];

    static readonly string[] gearSlots = ["helmet", "face", "pads", "head", "vest", "suit"];

    static TourStop[] Campaign =>
        [
            Stop("Quit", Press("Quit")),
            Stop("Supplies", OpenSupplies) with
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

    static TourStop[] Globe =>
        [
            Stop("Globe", ToGlobe),
            Stop("Second region", ToGlobe, static game => game.TurnGlobeTo("RegionPRT")),
            Stop("Third region", ToGlobe, static game => game.TurnGlobeTo("RegionDAM")),
            Stop("Region cards", ToGlobe, Press("Cards of")),
            Stop("Star reward", ToGlobe, static game => game.ClickOn(StarReward)),
            Stop("Upgrade needed", ToGlobe, Press(WholeGame.TakeTheJob)),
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
            Playing("Mission lost", static _ => WholeGame.Mission.OnMissionTimeout(), Text("Time ran out")) with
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
                static game => game.ClickAt(new(Screen.Width * 0.7f, Screen.Height * 0.25f))
            ),
            Stop("Weapon part", ToArmoury, ShowWeapon(Rifle), Press("Damage")),
            Stop("Weapon for sale", ToArmoury, ShowWeapon(BetterRifle)),
            Stop("Not enough cash", ToArmoury, ShowWeapon(BetterRifle), TakeAway("commodityCash"), Press("Buy")) with
            {
                Leave = Escape + Give("commodityCash:1000000"),
            },
            Stop("Thermal view", ToArmoury, Press("Tab gear", "Thermal")),
            Stop("Tool tip", ToArmoury, Press("Tab gear", "Gear rating")),
            .. Each("Gear", gearSlots, slot => [ToArmoury, Press("Tab gear", $"Slot {slot}")]),
            Stop("Gear that was tried on", ToArmoury, static game => game.PutOn("gearHelmet02"), Press(Key.Escape)),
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

    static Step ToArmoury => ToGlobe + Press("Armoury") + (static game => game.WaitFor(MenuModes.armory));

    static Step QuitMission =>
        static game =>
        {
            while (UIRoot.IsModalActive() || !WholeGame.Shows("Quit"))
            {
                game.Press(Key.Escape);
                game.Wait(0.5f);
            }
            game.Press("Quit");
        };

    static Step LeaveResults =>
        static game =>
        {
            game.WaitFor(MenuModes.missionComplete);
            Escape(game);
        };

    static UIImage StarReward =>
        Helper.FindInChildren<UIImage>(
            MenuController.GetSceneRootNode(MenuMode_MissionSelect.modeScene)!,
            "Image: Reward"
        )!;

    static Step ToGlobe =>
        static game =>
        {
            game.Press("Campaign");
            game.WaitFor(MenuModes.missionSelect);
            game.WaitForGlobe();
        };

    static TourStop Stop(string name, params Step[] way) => new(name, way.Aggregate(static (all, step) => all + step));

    /// <summary>A stop for each of several things that are reached alike.</summary>
    static IEnumerable<TourStop> Each(string screen, string[] things, Func<string, Step[]> wayTo) =>
        things.Select(thing => Stop($"{screen} {thing}", wayTo(thing)));

    static TourStop Playing(string name, params Step[] way) =>
        Stop(
            name,
            [
                ToGlobe,
                static game => game.StartMission(CampaignMission.All[0]),
                static game => game.WaitForControl(),
                .. way,
            ]
        ) with
        {
            Leave = QuitMission,
        };

    /// <summary>Leaves each dialog the time to come in, for until then it takes no clicks.</summary>
    static Step Press(params string[] buttons) =>
        game =>
        {
            foreach (var button in buttons)
            {
                game.Press(button);
                game.Wait(0.6f);
            }
        };

    static Step Press(Key key) => game => game.Press(key);

    static Step Text(string text) => game => game.WaitForText(text);

    static Step ShowWeapon(string weapon) => game => game.ShowWeapon(weapon);

    static Step Choose(string mission) => game => game.Choose(CampaignMission.Named(mission));

    static Step Give(string reward) => game => game.Grant(reward);

    static Step TakeAway(string commodity) =>
        game =>
        {
            if (ProfileManager.Instance.FindCard(commodity) is { } card)
                game.Await(ProfileManager.Instance.DebugRequestDeleteCard(card.IID!));
        };

    static void OpenStore(WholeGame game)
    {
        game.ClickOn(MenuOverlay_TopStrip.GetInstance()!.buttonCommodities!.GetUI()!);
        game.Wait(1);
    }

    static void ShelfIsFull(WholeGame game) =>
        game.WaitUntil(static () =>
            Find.Active<ModalDialog_PurchaseCommodity>() is { uiElementPurchase.SceneObject.Active: true }
        );

    static void MakeOffer(WholeGame game, string kind)
    {
        game.Await(ProfileManager.Instance.RequestOffer(kind, []));
        DynamicOfferManager.Instance.PresentOffer(
            new(kind, ProfileManager.Instance.Offer!),
            MenuController.TransitionToPreviousMode
        );
        game.WaitUntil(static () => WholeGame.IsAtRest);
    }

    static void OpenSupplies(WholeGame game)
    {
        var drops = LootDropManager.Instance;
        if (!drops.GetIsActive())
            game.Press("Supplies");
        game.WaitUntil(drops.GetIsActive);
        game.MoveClock(drops.GetTimeUntilNextDrop());
        game.WaitForText("Landed");
        game.Press("Supplies");
        game.WaitUntil(static () => WholeGame.RewardsAreShown);
    }
}
