using Vaskel.Content.Characters;
using static Vaskel.Content.Scenarios.Scenario;

namespace Vaskel.Content.Scenarios;

/// <summary>The vocabulary for writing scenarios.</summary>
public static class Script
{
    /// <summary>Guards take any cover with this in its name, and so not the doors through which others flee.</summary>
    public const string CoverPrefix = "cover_";

    /// <summary>The cover of those who stay where they are: there is none of that name.</summary>
    public const string NoCover = "nowhere";

    public static Cue Start { get; } = new(LevelMarker, Messager_Constants.msgGEN_StartUp);

    /// <summary>The first shot, or the end of the player's time.</summary>
    public static Cue Alarm { get; } = new(LevelMarker, Messager_Constants.msgLVL_ALERT);

    /// <summary>The player's first shot, a moment before the alarm.</summary>
    public static Cue FirstShot { get; } = new(LevelMarker, Messager_Constants.msgLVL_PlayerShot);

    /// <summary>Spares the player the alarm that his shot would raise.</summary>
    public static Effect CallOffAlarm { get; } = new(LevelMarker, "LEVEL_SETGLOBALALERT:OFF");

    /// <summary>Raises the alarm as a shot does, but at once.</summary>
    public static Effect RaiseAlarm { get; } = new(LevelMarker, "LEVEL_SETGLOBALALERT:ON");

    /// <summary>One of the objectives that the script counts is met.</summary>
    public static Effect Objective { get; } = new(LevelMarker, "LEVEL_MSGLEVELCOMPLETE");

    /// <param name="deck">A deck of the set "Targets".</param>
    public static Figure Target(string name, string deck) => new(name, "target", "Targets", deck);

    /// <param name="deck">A deck of the set "Army".</param>
    public static Figure Guard(string name, string deck) => new(name, "guard", "Army", deck);

    /// <summary>Cowers where he is when alarmed, unless he has somewhere to flee to.</summary>
    /// <param name="deck">A deck of the set "Town".</param>
    public static Figure Civilian(string name, string deck) => new(name, "civilian", "Town", deck);

    /// <summary>A soldier at the wheel of a <see cref="Ride"/>, who stays there whatever happens.</summary>
    public static Figure Driver(string name) => Guard(name, "Driver");

    /// <summary>Blows up when shot, and kills everybody within five metres.</summary>
    public static Figure Drum(string name) => new(name, "drum", "Things", "FuelDrum");

    /// <summary>Belongs in a wave, since only a wave draws its kind.</summary>
    public static Figure Pickup(string name) => new(name, "pickup", "Things", "Pickup");

    /// <summary>Cover for one guard at a time, who kneels there.</summary>
    public static CoverPoint CoverAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.Crouch);

    /// <summary>Stands beside the player on the results screen, where every mission needs somebody.</summary>
    public static Figure Spotter() => Civilian("spotter", "Spotter").Later().AtDebriefing(Stance.HoldsStraps);

    /// <summary>Stands at the player's side, and marks one enemy after another. He stops bullets, so keep him out of the way.</summary>
    /// <param name="player">The player's own place.</param>
    public static Figure SpotterBeside(Place player, float left, float ahead) =>
        new Figure("brekk", "civilian", "Town", "SpotterOnDuty").At(
            player.Ahead(ahead).ToTheLeft(left) with
            {
                Pitch = 0,
            }
        );

    /// <summary>Cover for one guard at a time, who stands, since kneeling guards often can't fire over it.</summary>
    public static CoverPoint StandAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.Stand);

    /// <summary>Cover for one guard at a time, who kneels or stands there as he likes.</summary>
    public static CoverPoint KneelOrStandAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.CrouchOrStand);

    /// <summary>Cover for one guard at a time, who has a task there; see <see cref="Figure.Acts"/>.</summary>
    public static CoverPoint TaskAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.Action);

    public static Rule When(Cue cue) => new(cue);

    /// <summary>Happens once, when each of the cues has come.</summary>
    public static Rule WhenAll(params Cue[] cues) => new(cues.Length, cues);

    /// <summary>Happens once, when the last of the figures is dead.</summary>
    public static Rule WhenDown(params Figure[] figures) => WhenAll([.. figures.Select(figure => figure.Dies)]);

    /// <summary>Happens once, when this many of the cues have come.</summary>
    public static Rule WhenAny(int count, params Cue[] cues) => new(count, cues);

    public static Effect Radio(string textKey) => new(LevelMarker, $"CHAT:{textKey}");

    /// <summary>Cuts in on whatever is being said, since it would be wrong a few seconds later.</summary>
    public static Effect UrgentRadio(string textKey) => new(LevelMarker, $"CHAT_NOW:{textKey}");

    public static Effect Sound(string sound) => new(LevelMarker, $"LEVEL_LEVELAUDIO:{sound}");

    /// <summary>Adds one to a number that the mission's objectives can use.</summary>
    public static Effect Count(string criterion) => new(LevelMarker, $"LEVEL_SETCRITERIA:{criterion}");

    /// <summary>Has the level hear <see cref="Zoomed"/>.</summary>
    public static Effect WatchTheScope { get; } = new(LevelMarker, "TUTORIAL:ONZOOM,true");

    public static Cue Zoomed { get; } = new(LevelMarker, Messager_Constants.msgAI_Zoom);

    /// <summary>Removes the bodies, if many more are to come.</summary>
    public static Effect ClearTheDead { get; } = new(LevelMarker, "LEVEL_CLEANUPDEAD");

    /// <summary>The player can turn only this many degrees to either side.</summary>
    public static Effect LimitAim(int degrees) => new(PlayerMarker, $"PLAYER_AIMCLAMP:{degrees}");

    /// <summary>Alarms only him.</summary>
    public static Effect Alert(Figure figure) => new(figure.Name, "SPAWN_ALERT");

    /// <summary>Marks him on the player's screen.</summary>
    public static Effect Tag(Figure figure) => new(figure.Name, "SPAWN:TAGENEMY");

    public static Effect Spawn(Figure figure) => new(figure.Name, "SPAWN:SPAWN");

    /// <summary>Spawns the figures, and marks them on the player's screen.</summary>
    public static Effect[] Sent(params Figure[] figures) => [.. figures.Select(Spawn), .. figures.Select(Tag)];

    /// <summary>Spawns a soldier out of sight, from where he enters ready to fight.</summary>
    /// <param name="entrance">Such as "ambush", "l_corner" or "r_stepout".</param>
    public static Effect Enter(Figure soldier, string entrance) =>
        new(soldier.Name, $"SPAWN_SPAWNANIM:{entrance}|SPAWN_ALERT");

    /// <summary>Sends him to any cover with this in its name.</summary>
    public static Effect MoveTo(Figure soldier, string cover) => new(soldier.Name, $"SPAWN_MOVECOVER:{cover}");

    /// <summary>Sets a trigger of his controller.</summary>
    public static Effect Animate(Figure figure, string trigger) => new(figure.Name, $"ANIM:{trigger}");

    public static Effect Resize(Figure figure, float times) =>
        new(figure.Name, FormattableString.Invariant($"SPAWN_SCALE:{times:0.##}"));

    /// <summary>Turns the player's head to a marker, and then gives him control again.</summary>
    public static Effect Glance(string marker) => new(LevelMarker, $"LEVEL_FOCUSON:{marker},1,0.8");

    /// <summary>He disappears without a trace, and counts for nothing.</summary>
    public static Effect Remove(Figure figure) => new(figure.Name, "SPAWN_REMOVE");

    /// <summary>Starts a wave, or starts it again.</summary>
    public static Effect Send(Wave wave) => new(wave.Name, "SPAWNCONTROLLER_AWAKE|SPAWNCONTROLLER_INITREPEAT");

    /// <summary>Ends somebody's wait at one of his stops, counted from 0.</summary>
    public static Effect LetGo(Figure figure, int stop) => new(figure.StopAt(stop), "GO");

    /// <summary>Leaves only the cover whose name begins like this. Guards in other cover run to it.</summary>
    public static Effect OnlyCover(string name) => new(LevelMarker, $"LEVEL_ENABLEONLYCOVER:{CoverPrefix}{name}");
}
