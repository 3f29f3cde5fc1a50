/*
 * Lists the sounds of menus, of the display over the game and of the music as functions that yield
 * sound events. Screens holds the short effects: Tick and Menu fix group and volume for the menu
 * entries, while the others call Flat and choose their own. Songs holds the music, with Track for
 * what loops during play and Result for the end of a mission. Sounds that two events need are made
 * once and shared through Lazy.
 */
namespace Vaskel.Content.Sounds;

// What is heard over the game and in menus.
public static partial class SoundCatalogue
{
    /// <summary>
    /// In the sums, At and the factor act only on the wave they follow, unless brackets join
    /// several: in Hud/Card_LevelUp the blow and the chime both wait 0.8 s. Tally uses Menu and not
    /// Tick, which halves its volume and lets Apart be added to an entry with its own spacing. The
    /// stars are numbered by their place in the array, so the first notes belong to Hud/Star_1 and
    /// reordering them changes which star plays what. The thermal sight has the same two waves in
    /// both groups, since each event belongs to one.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> Screens() =>
        [
            Tick("Hud/Select", 1250),
            Tick("Hud/ButtonPress", 1100),
            Tick("Hud/Back", 820),
            Tick("Hud/MenuScroll", 1900),
            Menu("Hud/Tally", () => Interface.Tick(2100)).Apart(0.07f), // otherwise numbers that count up would buzz
            Tick("Hud/Timer", 950),
            Tick("Hud/Info", 1500),
            Tick("Hud/WeaponSelect", 1000),
            Tick("Hud/WeaponStatSelect", 1400),
            Menu("Hud/Continue", () => Interface.Steps(1000, 1500)),
            Menu("Hud/Loadout", () => Interface.Steps(900, 1200, 1600)),
            Menu("Hud/MenuDropdown", () => Interface.Steps(1500, 1200)),
            Menu("Hud/UpgradeWarning", () => Interface.Steps(1300, 900, 1300, 900)),
            Menu("Hud/InsufficientFunds", Interface.Refusal),
            Menu("Hud/SpendCash", () => Interface.Coins(5, 2200)),
            Menu("Hud/SpendGold", () => Interface.Coins(9, 3100)),
            Menu("Hud/Spend_Gems", () => Interface.Coins(6, 4200)),
            Menu("Hud/Card/Select", () => Interface.Card(placed: false)),
            Menu("Hud/Card/Move", () => Interface.Card(placed: false).Faster(0.8f)),
            Menu("Hud/Card/Place", () => Interface.Card(placed: true)),
            Menu("Hud/Card_UpgradeButton", () => Interface.Chime("A5:1 D6:1")),
            Menu("Hud/Card_Reward", () => Interface.Chime("A4:1 D5:1 A5:1 D6:2")),
            Menu("Hud/YouGot", () => Interface.Chime("D5:1 G5:1 A5:2")),
            Menu("Hud/YouGot_DrawCard", () => Interface.Card(placed: true) + Interface.Chime("D6:1").At(0.08f) * 0.6f),
            Menu("Hud/JoinCartel", () => Interface.Chime("D5:1 G5:1 A5:1 D6:2")),
            Menu("Hud/DynamicOffer", () => Interface.Chime("G5:1 D6:1 A5:2")),
            Menu(
                "Hud/CrateOpen",
                () =>
                    Impacts.Wood(3) + Impacts.Wood(4).Faster(0.8f).At(0.14f) + Interface.Rush(0.7f, 400, 5000).At(0.1f)
            ),
            Menu("Hud/DisplayMissionScreen", () => Interface.Rush(0.45f, 500, 3500)),
            Menu("Hud/MissionCompleteScreen", () => Interface.Rush(0.6f, 300, 4000) + Interface.Blow().At(0.4f) * 0.6f),
            .. new[] { "G5:1 D6:2", "A5:1 E6:2", "D6:1 A6:2" }.Select(
                (notes, place) => Menu($"Hud/Star_{place + 1}", () => Interface.Blow() * 0.35f + Interface.Chime(notes))
            ),
            Menu("Hud/ChangeWeapon", () => Handling.Switch(7)),
            Menu("Hud/UpgradeWeapon", () => Handling.Bolt(8)),
            Menu("Hud/WeaponUpgrade_Begin", () => Handling.MagazineOut(9) + Handling.MagazineIn(13).At(0.95f)),
            Menu("Hud/WeaponUpgrade_Complete", () => Handling.Bolt(10) + Interface.Chime("A5:1 D6:2").At(0.5f)),
            Menu("Hud/Loadout_ThermalOn", () => Interface.Device(on: true)),
            Menu("Hud/Loadout_ThermalOff", () => Interface.Device(on: false)),
            Menu("Hud/Card_Reward_Crate", Interface.ChestOpening),
            Menu(
                "Hud/Card_LevelUp",
                () =>
                    Interface.Rush(0.8f, 300, 5000)
                    + (Interface.Blow() * 0.5f + Interface.Chime("D5:1 A5:1 D6:1 A6:2")).At(0.8f)
            ),
            Flat("Hud/TextLoop", Menus, Loop(Interface.Typing)),
            Flat("Hud/TextRadioMessage", IngameHud, Once(Interface.Radio, 0.45f)),
            Flat("Hud/ThermalScope_On", IngameHud, Once(() => Interface.Device(on: true))),
            Flat("Hud/ThermalScope_Off", IngameHud, Once(() => Interface.Device(on: false))),
            Flat(
                "Hud/SelectArmourpiercing",
                IngameHud,
                Once(() => Handling.Bolt(11) + Impacts.Plate(3, 0.6f).At(0.45f) * 0.3f)
            ),
            Flat("Hud/Switch_Weapon", IngameHud, Once(() => Handling.Switch(12))),
            Flat(
                "Hud/ArenaText",
                IngameHud,
                Once(() => Interface.Rush(0.25f, 600, 4000) + Interface.Blow().At(0.2f) * 0.5f)
            ),
            Flat("Hud/ArenaWin", IngameHud, Once(() => Interface.Chime("D5:1 G5:1 D6:1 A6:2"))),
            Flat("Hud/MissionFail", Stings, Once(Interface.Blow)),
            Flat("Hud/Slowmo_Loop", IngameHud, Loop(() => Interface.SlowTime(1))),
            Flat("Hud/Slowmo_Release", IngameHud, Once(Interface.Release)),
            Flat("Hud/Breach_Loop", IngameHud, Loop(() => Interface.SlowTime(1.5f))),
            Flat("Hud/Breach_Release", IngameHud, Once(Interface.Release)),
            Flat("Hud/Killshot_Slowmo", IngameHud, Loop(() => Interface.SlowTime(0.75f)), Loop(Interface.Slipstream)),
            Flat("Hud/Killshot_Slowmo_Kill", IngameHud, Once(Interface.Blow)),
        ];

    /// <summary>
    /// Looping tracks need a sound from ToLoop, while those played once use ToSound. Result holds
    /// Mute_Title and the crate's music holds Fade_Music, so these names have to match what listens
    /// for them.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> Songs()
    {
        // Made at first use and then kept, so the mission's opening and the kill camera share one
        // sound. Lazy also lets only one thread do the work if both are built at the same time,
        // and an exception from making it would come back to both.
        var tension = new Lazy<Sound>(() => Music.Tension().ToLoop());
        // Shared by the failed mission and its result screen. Both play it through Once, hence
        // ToSound.
        var lost = new Lazy<Sound>(() => Music.Lost().ToSound());
        // A card's rank is its place in the array, from 0 for Common to 4 for Mythical, so the
        // order of the names decides which reward is played. KillCamEnd asks for rank 1 and thus
        // uses the same music as Rare.
        return
        [
            Track("Music/Title", Music.Title, 0.5f),
            Track("Music/Mission_GetReady", () => tension.Value, Calm),
            Track("Music/Mission_Alert", Music.Alarm, Alarmed),
            Flat("Music/Crate", Scenes, Loop(Music.Menu, 0.5f)).Stopping(1.2f).Holding("Fade_Music"),
            Flat("Music/KillCamStart", Scenes, Loop(() => tension.Value, 0.5f)),
            Flat("Music/KillCamEnd", Scenes, Once(() => Music.Reward(1), 0.6f)),
            Flat("Music/Mission_Fail", Scenes, Once(() => lost.Value, 0.5f)),
            Result("Music/MissionCompleteScreenSuccess", () => Music.Won().ToSound()),
            Result("Music/MissionCompleteScreenFailure", () => lost.Value),
            .. new[] { "Common", "Rare", "Epic", "Legendary", "Mythical" }.Select(
                (rarity, rank) => Flat($"Music/Sting_Card_{rarity}", Stings, Once(() => Music.Reward(rank)))
            ),
        ];

        // The title's music waits for the end of this, and then begins.
        Func<SoundEvent> Result(string name, Func<Sound> make) =>
            Flat(name, Scenes, Once(make, 0.6f)).Stopping(0.3f).Holding("Mute_Title");
    }

    /// <summary>Music that plays under the game.</summary>
    static Func<SoundEvent> Track(string name, Func<Stereo> make, float volume) =>
        Track(name, () => make().ToLoop(), volume);

    /// <summary>
    /// The return type of make picks the overload. A Stereo goes to the one above, which turns it
    /// into a loop and calls this one; a Sound comes here directly and must already be fit to loop,
    /// as the shared tension is.
    /// </summary>
    static Func<SoundEvent> Track(string name, Func<Sound> make, float volume) =>
        Flat(name, Song, Loop(make, volume)).Stopping(1.2f);

    /// <summary>Short as it is, it has to be heard over the title's music.</summary>
    static Func<SoundEvent> Tick(string name, float hertz) =>
        Flat(name, Menus, Once(() => Interface.Tick(hertz), 1.6f));

    /// <summary>
    /// Plays once at 0.8, half of what Tick uses, so a wave moved from one helper to the other
    /// changes its loudness.
    /// </summary>
    static Func<SoundEvent> Menu(string name, Func<Wave> make) => Flat(name, Menus, Once(make, 0.8f));
}
