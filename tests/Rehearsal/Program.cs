/*
 * Runs the rehearsal that the arguments ask for. The first word may pick a mode, such as a tour or
 * a duel, which ends the program when it is done. Otherwise it is taken as the beginning of
 * mission names, and each mission found is played in each way asked for, as often as --runs says.
 * Rehearse plays one such run in a game that it starts and disposes, and its local functions share
 * that game, the marksman and the photographer. The exit code is the number of failed runs, or 1
 * if no mission was found.
 */
using System.Globalization;
using Vaskel.Tests;

const string Usage = """
    dotnet run -c Release --project tests/Rehearsal -- MISSIONS [look] [win] [other] [lose] [average] [beginner] [OPTIONS]
      MISSIONS    one such as SHP/sr1, or how the names of several begin; "campaign" for a new player's way to the ending,
                  or "arena" for a visit to the one that is open, or will be --hours HOURS later
      duel lobby|lake|harbour [win]   against the practice bot; without "win" he only watches
      duel lake|harbour perks         against a scripted player, with the perks that show in a duel
      tour [--only NAMES]  every screen of the menus, or those whose names begin so; commas lie between several
      fit LANGUAGE [--only NAMES]   finds the texts that fit worse than the English ones, on the same screens
      --size WxH           of the pictures
      --language CODE      that the game speaks, such as "de"
      --texts FOLDER       has the language's texts, in place of those that were built
      monkey new|half-way|finished SEED MINUTES     clicks on anything while the network is bad and the game gets killed
      growth MISSIONS      plays so many, with all screens between them, and tells what the game holds in memory
      --server ADDRESS     a duel against whoever else looks for one there, such as another rehearsal
      look        tells who is there and can be seen; with pictures, the opening view and each enemy through the sights;
                  then what the scripts have done
      win, lose   the scripted marksman plays it so; "other" is his other way to win
      average     he fires at the body as a hand does, so that it shows which --weapon suits the mission
      beginner    he needs three seconds to find each man, and every second shot goes half a metre wide
      --runs COUNT         of each, every time with other luck for these two; the last line sums up
      --reaction SECONDS   that he needs to find each man
      --heads              is what an average player aims at, as some stars ask
      --unadvised          his weapon has only what the mission requires, not what it recommends
      --weapon ID          such as weaponPistolR2, instead of the one that a player has by then
      --record FOLDER      adds how the score grew to those that an arena's opponents follow
      --after SECONDS      of play before "look" begins
      --every SECONDS      between further pictures
      --ways               pictures show which stops lead to which, in blue, the way that each man goes, in red, and where to, in
                           magenta; and what scripts have to do with what, in the colours that their authors chose
      --pace FRAMES        times so many before each picture; wants a quiet machine
      --sounds FOLDER      records music, fire and the rest apart, and tells how loud they are
      --pictures FOLDER    of the real game at each shot; those of "look" and --every with triangles and calls. Needs a screen.
    """;

(int Width, int Height)? size = Option("--size")?.Split('x') is [var width, var height]
    ? (int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture))
    : null;
// Without --size, or if its value isn't two parts around one "x", size is null and the usual one
// stays: "1280x720" gives 1280 and 720, "1280" gives null.
if (size is { } wanted)
{
    Screen.SetSize(wanted.Width, wanted.Height);
    Engine.Ended += () => Screen.SetSize(wanted.Width, wanted.Height); // or the next game would have the usual size
}
(WholeGame.Language, WholeGame.TextFolder) = (Option("--language"), Option("--texts"));
// Size, language and texts are set before this, so that they hold for the modes as well as for
// missions. The modes must be checked before the search below, which would take their first word
// for the beginning of a mission's name.
if (args is ["campaign", ..])
    return GoThroughCampaign();
if (args is ["tour", ..])
{
    ScreenTour.Make(Option("--only"), Option("--pictures"));
    return 0;
}
if (args is ["fit", var language, ..])
    return FitCheck.Run(language, Option("--only"), size);
if (args is ["arena", ..])
{
    ArenaVisit.Make(Option("--pictures"), TimeSpan.FromHours(Number("--hours") ?? 0));
    return 0;
}
// The pattern wants all three words after the mode; with fewer, the arguments go on to the search
// for missions.
if (args is ["monkey", var player, var seed, var minutes, ..])
{
    LetMonkeyPlay(
        player,
        int.Parse(seed, CultureInfo.InvariantCulture),
        float.Parse(minutes, CultureInfo.InvariantCulture)
    );
    return 0;
}
if (args is ["growth", var count, ..])
{
    MeasureGrowth(int.Parse(count, CultureInfo.InvariantCulture));
    return 0;
}
// Has to come before the next case, whose pattern also fits "duel lake perks" and would start an
// ordinary duel.
if (args is ["duel", var place, "perks", ..])
{
    PerkVisit.Make(place, Option("--pictures"));
    return 0;
}
if (args is ["duel", var match, ..])
{
    WholeGame.SharedServer = Option("--server");
    DuelVisit.Make(match, wins: args.Contains("win"), Option("--pictures"), Number("--every") ?? 0, Option("--sounds"));
    return 0;
}
// Names are compared by their beginning and with regard to case, so "SHP/sr1" would also pick a
// "SHP/sr10". Without arguments the pattern fits no mission, the list stays empty and the usage is
// printed.
var missions = CampaignMission
    .All.Concat(CampaignMission.Arenas)
    .Where(one => args is [var name, ..] && one.Name.StartsWith(name, StringComparison.Ordinal))
    .ToList();
if (missions.Count == 0)
{
    Console.WriteLine($"{Usage}\nMissions: {string.Join(' ', CampaignMission.All.Select(mission => mission.Name))}");
    return 1;
}
var attempts = (int)(Number("--runs") ?? 1);
var failures = 0;
foreach (var mission in missions)
{
    // Intersect keeps the order of the arguments and drops repeats: "lose win lose" plays lose,
    // then win. With none of these words, the mission is won once per run.
    foreach (var way in args.Intersect(["look", "win", "other", "lose", "average", "beginner"]).DefaultIfEmpty("win"))
    {
        List<Outcome> outcomes = [];
        for (var run = 1; run <= attempts; run++)
        {
            // An InvalidOperationException counts as a failed run and lets the others go on; any
            // other exception ends the program. The message is printed up to "The last lines:", or
            // whole if those words aren't in it.
            try
            {
                // "look" gives null, so it adds nothing to the sum.
                if (Rehearse(mission, way, run) is { } outcome)
                    outcomes.Add(outcome);
            }
            catch (InvalidOperationException failure)
            {
                failures++;
                Console.WriteLine(
                    $"{mission.Name} {way} FAILED: {failure.Message.Split("The last lines:")[0].TrimEnd()}"
                );
            }
        }
        // Wins are counted against all attempts, but the averages take only runs that came to an
        // end: of 5 runs with 1 failure and 3 wins it tells "3 of 5 won" and averages over 4.
        if (outcomes.Count > 1)
            Console.WriteLine(
                $"{mission.Name} {way}: {outcomes.Count(outcome => outcome.Won)} of {attempts} won; {Average(outcomes)}"
            );
    }
}
return failures;

static string Average(List<Outcome> outcomes)
{
    // Counts for each star the runs that earned it: one run with the first star and one with the
    // first two give 2/1/0. The averages below would throw on an empty list, but the caller sums
    // up only two outcomes or more.
    var stars = Enumerable.Range(0, 3).Select(star => outcomes.Count(outcome => outcome.Stars[star]));
    return $"stars {string.Join('/', stars)}, on average {outcomes.Average(outcome => outcome.Seconds):0} s, "
        + $"{outcomes.Average(outcome => outcome.Shots):0} shots, least health {outcomes.Average(outcome => outcome.LeastHealth):P0}";
}

// Gives the word after the first occurrence of the name, whatever that word is, and null if the
// name is missing or comes last.
string? Option(string name) => args.SkipWhile(word => word != name).ElementAtOrDefault(1);

// Null means that the option is absent, so each caller sets its own default with ??. The invariant
// culture makes "0.5" mean the same on every machine; a word that is no number throws.
float? Number(string option) => Option(option) is { } number ? float.Parse(number, CultureInfo.InvariantCulture) : null;

int GoThroughCampaign()
{
    var photographer = Option("--pictures") is { } folder ? new Photographer(Path.Combine(folder, "campaign")) : null;
    using var game = WholeGame.Started(engine => photographer?.Equip(engine));
    photographer?.Every = Number("--every") ?? 0;
    // Looks is null without a photographer, so Photograph can use him without a check.
    var player = new Campaigner(game) { Tells = Console.WriteLine, Looks = photographer == null ? null : Photograph };
    player.FollowTutorial("playBoss1");
    player.PlayTheRest();
    return 0;

    void Photograph()
    {
        var texts = string.Join(" | ", WholeGame.Texts());
        Console.WriteLine($"{photographer.TakeNext()} at {Time.PreciseUnscaledNow:0} s: {texts}");
        // The picture is written only after some frames are drawn, so the game runs on a little
        // before the screen can change.
        game.Wait(0.15f);
    }
}

void MeasureGrowth(int missions)
{
    var photographer = Option("--pictures") is { } folder ? new Photographer(folder) : null;
    photographer?.Every = Number("--every") ?? 0;
    using var game = WholeGame.InMainMenu(guided: false, engine => photographer?.Equip(engine));
    Tour.Prepare(game);
    var evening = new LongEvening(game);
    for (var played = 1; played <= missions; played++)
    {
        var footprint = evening.PlayUntil(played);
        game.Wait(WholeGame.Frame); // the device frees in the next frame what nobody uses
        // The window and graphics device come with the photographer; without him there is nothing
        // to count.
        var onDevice = photographer == null ? "" : $"; on the device {Photographer.CountOnDevice()}";
        Console.WriteLine($"{played, 3} {footprint}{onDevice}");
    }
}

void LetMonkeyPlay(string player, int seed, float minutes)
{
    var photographer = Option("--pictures") is { } folder ? new Photographer(folder) : null;
    photographer?.Every = Number("--every") ?? 0;
    using var monkey = new Monkey(player, seed, engine => photographer?.Equip(engine)) { Tells = Console.WriteLine };
    monkey.Play(minutes);
}

// Returns how the run ended, or null for "look". The number of the run serves as luck and seeds
// the random generators, so runs of one command differ from each other, while the same command
// draws the same numbers again.
Outcome? Rehearse(CampaignMission mission, string way, int luck)
{
    // The slash in a name would make a further folder: "SHP/sr1" played with "win" gives files
    // that begin with "SHP-sr1-win".
    var photographer = Option("--pictures") is { } folder
        ? new Photographer(Path.Combine(folder, $"{mission.Name.Replace('/', '-')}-{way}"))
        : null;
    var recorder = Option("--sounds") is { } records
        ? new SoundRecorder(Path.Combine(records, $"{mission.Name.Replace('/', '-')}-{way}"))
        : null;
    using var game = WholeGame.In(
        mission,
        engine =>
        {
            photographer?.Equip(engine);
            recorder?.Equip(engine);
        },
        followsAdvice: !args.Contains("--unadvised"),
        Option("--weapon")
    );
    // The single = is meant: it sets the flag and tests it in one step.
    if (DebugLines.Shown = args.Contains("--ways"))
        DebugOverlayManager.Add(ShowWays);
    photographer?.Every = Number("--every") ?? 0;
    photographer?.TimedFrames = (int)(Number("--pace") ?? 0);
    recorder?.Begin();
    // Gets an entry whenever the marksman tells of something, and is completed and written by
    // Keep, which only --record asks for.
    var run = MissionScoringProfile.StartRecording(WholeGame.Mission);
    var isBeginner = way == "beginner";
    var marksman = new Marksman(game)
    {
        Nerves = isBeginner ? new Random(luck) : null,
        Hand = way == "average" ? new Random(luck) : null,
        Tells = shot =>
        {
            // Asked for at once, as nothing here holds the view for the frames that a settled
            // picture takes.
            Tell(shot, atOnce: true);
            var mission = WholeGame.Mission;
            run.LogScore(mission.missionTimer, mission.missionScore, mission.numKills, mission.numDeaths);
        },
    };
    // --reaction goes before the beginner's 3 seconds, and those before the marksman's own value,
    // which is read here and so needs him to exist already.
    marksman.Reaction = Number("--reaction") ?? (isBeginner ? 3 : marksman.Reaction);
    marksman.AimsAtHeads = args.Contains("--heads");
    Console.WriteLine($"{mission.Name} {way}");
    Outcome? outcome = null;
    // Play runs inside the printed text, whose parts are worked out from left to right. So the
    // mission is over before the recorder tells how loud it was; the other way round, it would
    // tell of sounds from before the play.
    if (way == "look")
        Look();
    else
        Console.WriteLine($"{mission.Name} {way}: {outcome = Play()} {recorder?.Tell()}");
    if (Option("--record") is { } runs)
        Keep(run, runs);
    return outcome;

    // The last case stands for "lose", as "look" doesn't come here. A new way needs a case here as
    // well as a place in the list of words above, or it would be played as "lose".
    Outcome? Play() =>
        way switch
        {
            "win" => marksman.Win(),
            "other" => marksman.WinOtherwise(),
            "average" or "beginner" => marksman.Try(),
            _ => marksman.Lose(),
        };

    void Look()
    {
        game.WaitForControl();
        game.Wait(Number("--after") ?? 1.5f);
        Photograph("the opening view");
        var eyes = PlayerController.GetMainCamera()!.Transform;
        // FindAll makes a list of its own, so spawnList may change while the game runs on between
        // the pictures.
        foreach (var spawn in ScenarioManager.Instance!.spawnList.FindAll(spawn => spawn.GetBrain() != null))
        {
            var person = spawn.GetBrain()!;
            // Distance and visibility are put into words before the view turns to this person, so
            // they tell of the moment before his picture.
            var words =
                $"{spawn.instanceID}, {spawn.GetSpawnMarkupScenarioOutput()}, {Vector3.Distance(eyes.Position, person.Transform.Position):0} m away, "
                + (Marksman.Sees(spawn.instanceID) ? "can be seen" : "is HIDDEN");
            if (photographer != null && person.IsEnemy())
            {
                // A function rather than a point, so that his position can be read again if he
                // moves; UnitY lifts the target one metre above it.
                marksman.LookAt(() => person.Transform.Position + Vector3.UnitY);
                game.Wait(0.5f);
                Photograph(words);
            }
            else
                Console.WriteLine($"        {words}");
            foreach (var action in person.Actions)
            {
                if (action.actionWeight > AIAction.ActionWeights.INACTIVE)
                    Console.WriteLine($"            {action.ActionStatus().ReplaceLineEndings("\n                ")}");
            }
        }
        foreach (var cover in ScenarioManager.Instance.coverList)
            Console.WriteLine(
                $"        {cover.GetCoverMarkupScenarioOutput()}: {cover.markUpVal?.GetMarkupScenarioOutput()}"
            );
        if (ScenarioManager.Instance.ScenarioLoadStatus is not "" and var status)
            Console.WriteLine($"        as it was built:{status}");
        Console.WriteLine("        its scripts so far:");
        foreach (var note in WholeGame.ScriptNotes(30))
            Console.WriteLine($"        {note}");
    }

    /// <summary>Keeps the view until the picture is taken, behind all the frames that are timed.</summary>
    void Photograph(string what)
    {
        Tell(what);
        // The photographer writes after 3 frames to settle and the timed ones. With --pace 60 this
        // waits for those 60, and the 0.2 seconds leave room for the 3.
        game.Wait(0.2f + WholeGame.Frame * (photographer?.TimedFrames ?? 0));
    }

    static void ShowWays()
    {
        var scenario = ScenarioManager.Instance!;
        var ends = new List<Vector3>();
        for (var path = 0; path < scenario.pathList.Count; path++)
        {
            scenario.GetDebugPathLines(path, ends, Vector3.UnitY / 10);
            // Each two entries are the ends of one line: a, b, c, d draws a to b and c to d. An
            // odd number would fail at line[1].
            foreach (var line in ends.Chunk(2))
                DebugLines.Add(line[0], line[1], new Colour(0.2f, 0.4f, 1));
        }
        foreach (var message in scenario.messageList)
            message.DrawLink();
        foreach (var brain in AIBrainManager.Instance.LivingBrains())
        {
            brain.aiPathBrain?.DrawPath(new Colour(1, 0, 0), heightOffset: 0.2f);
            foreach (var action in brain.Actions)
            {
                if (action.actionWeight > AIAction.ActionWeights.INACTIVE)
                    action.DrawDebugAction();
            }
        }
    }

    static void Keep(MissionScoringProfile run, string folder)
    {
        var mission = WholeGame.Mission;
        run.Finalise(mission.missionTimer, mission.missionScore, mission.numKills, mission.numDeaths);
        var runs = Path.Combine(folder, "Runs");
        // The file is named after the final score, so the run has to be finalised before.
        run.WriteToFile(Path.Combine(runs, $"{run.finalScore}"));
        // Built from the whole folder of runs, so it comes after this run is written there, and
        // takes in those kept earlier.
        File.WriteAllText(
            Path.Combine(folder, Path.GetFileName(MissionScoringProfileManager.FileName)),
            MissionScoringProfileManager.BuildConcatenatedScoreProfilesJSON(runs)
        );
    }

    // Only asks for the picture. Whoever needs a settled one has to hold the view afterwards, as
    // Photograph does.
    void Tell(string what, bool atOnce = false) =>
        Console.WriteLine($"{WholeGame.Mission.missionTimer, 5:0.0} s {what} {photographer?.TakeNext(atOnce)}");
}
