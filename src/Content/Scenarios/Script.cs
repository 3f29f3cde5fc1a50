using static Vaskel.Content.Scenarios.Scenario;

namespace Vaskel.Content.Scenarios;

/// <summary>The words that scenarios are written in.</summary>
public static class Script
{
    /// <summary>Guards take any cover with this in its name, and so none of the doors through which others flee.</summary>
    public const string CoverPrefix = "cover_";

    public static Cue Start { get; } = new(LevelMarker, Messager_Constants.msgGEN_StartUp);

    /// <summary>The first shot, or the end of the time that the player has.</summary>
    public static Cue Alarm { get; } = new(LevelMarker, Messager_Constants.msgLVL_ALERT);

    /// <summary>As a shot does, but at once.</summary>
    public static Effect RaiseAlarm { get; } = new(LevelMarker, "LEVEL_SETGLOBALALERT:ON");

    /// <summary>One of the objectives that the script counts is met.</summary>
    public static Effect Objective { get; } = new(LevelMarker, "LEVEL_MSGLEVELCOMPLETE");

    /// <param name="deck">One of the set "Targets".</param>
    public static Figure Target(string name, string deck) => new(name, "target", "Targets", deck);

    /// <param name="deck">One of the set "Army".</param>
    public static Figure Guard(string name, string deck) => new(name, "guard", "Army", deck);

    /// <summary>Cowers where he is when alarmed, unless he has somewhere to flee to.</summary>
    /// <param name="deck">One of the set "Town".</param>
    public static Figure Civilian(string name, string deck) => new(name, "civilian", "Town", deck);

    /// <summary>A soldier at the wheel of a <see cref="Ride"/>, who stays there whatever happens.</summary>
    public static Figure Driver(string name) => Guard(name, "Driver");

    /// <summary>Blows up when it is shot, and kills those within five metres.</summary>
    public static Figure Drum(string name) => new(name, "drum", "Things", "FuelDrum");

    /// <summary>Belongs in a wave: only that has it draw its kind.</summary>
    public static Figure Pickup(string name) => new(name, "pickup", "Things", "Pickup");

    /// <summary>For one guard at a time, who kneels there.</summary>
    public static CoverPoint CoverAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.Crouch);

    /// <summary>He stands beside the player on the screen of the results, where every mission needs somebody.</summary>
    public static Figure Spotter() => Civilian("spotter", "Spotter").Later().AtDebriefing();

    /// <summary>For one guard at a time, who stands there. Who kneels behind something often can't fire over it.</summary>
    public static CoverPoint StandAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.Stand);

    /// <summary>For one guard at a time, who kneels or stands there as he pleases.</summary>
    public static CoverPoint KneelOrStandAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.CrouchOrStand);

    /// <summary>For one guard at a time, who has something to do there; see <see cref="Figure.Acts"/>.</summary>
    public static CoverPoint TaskAt(string name, Place place) =>
        new(CoverPrefix + name, place, SMk_Cover.SMk_CoverType.Action);

    public static Rule When(Cue cue) => new(cue);

    /// <summary>Once, when each of them has come.</summary>
    public static Rule WhenAll(params Cue[] cues) => new(cues.Length, cues);

    /// <summary>Once, when the last of them is dead.</summary>
    public static Rule WhenDown(params Figure[] figures) => WhenAll([.. figures.Select(figure => figure.Dies)]);

    /// <summary>Once, when so many of them have come.</summary>
    public static Rule WhenAny(int count, params Cue[] cues) => new(count, cues);

    public static Effect Radio(string textKey) => new(LevelMarker, $"CHAT:{textKey}");

    public static Effect Sound(string sound) => new(LevelMarker, $"LEVEL_LEVELAUDIO:{sound}");

    /// <summary>Adds one to a number that the mission's objectives can name.</summary>
    public static Effect Count(string criterion) => new(LevelMarker, $"LEVEL_SETCRITERIA:{criterion}");

    /// <summary>Has the level hear <see cref="Zoomed"/>.</summary>
    public static Effect WatchTheScope { get; } = new(LevelMarker, "TUTORIAL:ONZOOM,true");

    public static Cue Zoomed { get; } = new(LevelMarker, Messager_Constants.msgAI_Zoom);

    /// <summary>Takes the bodies away, where many more are to come.</summary>
    public static Effect ClearTheDead { get; } = new(LevelMarker, "LEVEL_CLEANUPDEAD");

    /// <summary>The player can turn only so many degrees to either side.</summary>
    public static Effect LimitAim(int degrees) => new(PlayerMarker, $"PLAYER_AIMCLAMP:{degrees}");

    /// <summary>Alarms him alone.</summary>
    public static Effect Alert(Figure figure) => new(figure.Name, "SPAWN_ALERT");

    /// <summary>Puts his mark on the player's screen.</summary>
    public static Effect Tag(Figure figure) => new(figure.Name, "SPAWN:TAGENEMY");

    public static Effect Spawn(Figure figure) => new(figure.Name, "SPAWN:SPAWN");

    /// <summary>Spawns them with their marks on the player's screen.</summary>
    public static Effect[] Sent(params Figure[] figures) => [.. figures.Select(Spawn), .. figures.Select(Tag)];

    /// <summary>Spawns a soldier out of sight, from where he comes ready to fight.</summary>
    /// <param name="entrance">Such as "ambush", "l_corner" or "r_stepout".</param>
    public static Effect Enter(Figure soldier, string entrance) =>
        new(soldier.Name, $"SPAWN_SPAWNANIM:{entrance}|SPAWN_ALERT");

    /// <summary>Sends him to any cover with this in its name.</summary>
    public static Effect MoveTo(Figure soldier, string cover) => new(soldier.Name, $"SPAWN_MOVECOVER:{cover}");

    /// <summary>Sets a trigger of his controller.</summary>
    public static Effect Animate(Figure figure, string trigger) => new(figure.Name, $"ANIM:{trigger}");

    public static Effect Resize(Figure figure, float times) =>
        new(figure.Name, FormattableString.Invariant($"SPAWN_SCALE:{times:0.##}"));

    /// <summary>Turns the player's head to a marker, and leaves it to him again.</summary>
    public static Effect Glance(string marker) => new(LevelMarker, $"LEVEL_FOCUSON:{marker},1,0.8");

    /// <summary>Takes the player's aim and his controls away, and has him follow a marker or whoever has spawned at it.</summary>
    public static Effect Behold(string marker, float zoom) =>
        new(
            LevelMarker,
            FormattableString.Invariant(
                $"LEVEL_HUDSHOW:false|LEVEL_SETCAMTARGET:{marker},0.5,0.5,false,{zoom},1.5,0.5,false"
            )
        );

    /// <summary>He is gone without a trace, and counts for nothing.</summary>
    public static Effect Remove(Figure figure) => new(figure.Name, "SPAWN_REMOVE");

    /// <summary>Starts a wave, or starts it again.</summary>
    public static Effect Send(Wave wave) => new(wave.Name, "SPAWNCONTROLLER_AWAKE|SPAWNCONTROLLER_INITREPEAT");

    /// <summary>Ends somebody's wait at one of his stops, counted from 0.</summary>
    public static Effect LetGo(Figure figure, int stop) => new(figure.StopAt(stop), "GO");

    /// <summary>Leaves only the cover whose name begins so. Those in other cover run to it.</summary>
    public static Effect OnlyCover(string name) => new(LevelMarker, $"LEVEL_ENABLEONLYCOVER:{CoverPrefix}{name}");
}
