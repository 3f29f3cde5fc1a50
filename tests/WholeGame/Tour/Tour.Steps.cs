/*
 * Gives the other lists of stops their common steps and ways. Most members wrap one call on the
 * game as a delegate, which can be joined with + before any game runs; those that need loops or
 * several waits are plain methods of the same shape. Stop joins a whole way into one delegate, and
 * Playing puts the start of a mission before it and QuitMission behind it.
 */
using MenuModes = MenuController.MenuModes;
using Step = System.Action<Vaskel.Tests.WholeGame>;

namespace Vaskel.Tests;

// What ways have in common.
static partial class Tour
{
    /// <summary>
    /// Begins in the main menu. The screen can be there before its globe is, hence the second wait.
    /// </summary>
    public static Step ToGlobe =>
        static game =>
        {
            game.Press("Campaign");
            game.WaitFor(MenuModes.missionSelect);
            game.WaitForGlobe();
        };

    static Step ToArmoury => ToGlobe + Press("Armoury") + (static game => game.WaitFor(MenuModes.armory));

    /// <summary>
    /// Joins the steps in their order; if one throws, the rest don't run. Without a seed, Aggregate
    /// throws on an empty way, so a stop needs at least one step.
    /// </summary>
    static TourStop Stop(string name, params Step[] way) => new(name, way.Aggregate(static (all, step) => all + step));

    /// <summary>A stop for each of several things that are reached alike.</summary>
    static IEnumerable<TourStop> Each(string screen, string[] things, Func<string, Step[]> wayTo) =>
        things.Select(thing => Stop($"{screen} {thing}", wayTo(thing)));

    /// <param name="way">Begins in the first mission.</param>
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
                // Also follows the last button, so the next step needs no pause of its own. Three
                // names take 1.8 seconds.
                game.Wait(0.6f);
            }
        };

    /// <summary>
    /// Unlike the one for buttons, this adds no pause.
    /// </summary>
    static Step Press(Key key) => game => game.Press(key);

    /// <summary>
    /// Waits until the text is shown; it types nothing.
    /// </summary>
    static Step Text(string text) => game => game.WaitForText(text);

    static Step ShowWeapon(string weapon) => game => game.ShowWeapon(weapon);

    static Step BuyWeapon => static game => game.BuyWeapon();

    static Step Choose(string mission) => game => game.Choose(CampaignMission.Named(mission));

    static Step Give(string reward) => game => game.Grant(reward);

    /// <summary>Leaves the player nothing of a commodity, or of a piece of gear.</summary>
    static Step TakeAway(string name) =>
        game =>
        {
            var profile = ProfileManager.Instance;
            // An exact card comes first, then the first gear of the same family. With neither,
            // there is nothing to take and the step does nothing.
            var card = profile.FindCard(name) ?? profile.GearCards().FirstOrDefault(IsOfFamily);
            if (card != null)
                game.Await(profile.DebugRequestDeleteCard(card.IID!));

            bool IsOfFamily(MetaCard gear) => CardFamily.IsSame(gear.FID, name);
        };

    static void QuitMission(WholeGame game)
    {
        // Quit has to be shown with no dialog over it. If that is so already, Escape isn't
        // pressed, as it could close the menu again.
        while (UIRoot.IsModalActive() || !WholeGame.Shows("Quit"))
        {
            game.Press(Key.Escape);
            game.Wait(0.5f);
        }
        game.Press("Quit");
    }

    /// <summary>Whoever loses to a boss hears somebody out before the results.</summary>
    public static void LeaveResults(WholeGame game)
    {
        // A story can come before the results, so this reads on until their screen is reached.
        do
        {
            game.WaitFor(MenuModes.missionComplete, MenuModes.storyBoard);
            game.ReadStory();
        } while (WholeGame.CurrentScreen != MenuModes.missionComplete);
        game.WaitFor(MenuModes.missionComplete);
        Escape(game);
    }

    static void OpenStore(WholeGame game)
    {
        game.ClickOn(MenuOverlay_TopStrip.GetInstance()!.buttonCommodities!.GetUI()!);
        game.Wait(1);
    }

    static void OpenSupplies(WholeGame game)
    {
        var drops = LootDropManager.Instance;
        // A drop may already be on its way, and then needs no ordering.
        if (!drops.GetIsActive())
            game.Press("Supplies");
        game.WaitUntil(drops.GetIsActive);
        // Skips the rest of the wait, which is known only once the drop is active. The second
        // press below then opens what has landed.
        game.MoveClock(drops.GetTimeUntilNextDrop());
        game.WaitForText("Landed");
        game.Press("Supplies");
        game.WaitUntil(static () => WholeGame.RewardsAreShown);
    }

    static void MakeOffer(WholeGame game, string kind)
    {
        // The reply must be there first, since the dialog is made from the profile's Offer.
        game.Await(ProfileManager.Instance.RequestOffer(kind, []));
        DynamicOfferManager.Instance.PresentOffer(
            new(kind, ProfileManager.Instance.Offer!),
            MenuController.TransitionToPreviousMode
        );
        game.WaitUntil(static () => WholeGame.IsAtRest);
    }
}
