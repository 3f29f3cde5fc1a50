using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>
/// Plays the running mission with mouse and keys, as a good player would: he needs a moment to find each man, follows one
/// who moves, and holds his fire while something is in the way. Once the mission is over, all that he is told does nothing.
/// </summary>
sealed partial class Marksman(WholeGame game)
{
    const float LongestMission = 300; // seconds
    const float LongestWait = 90;

    const int FramesToRead = 45;

    static readonly (string Words, Key Key)[] Lessons =
    [
        ("Press 1", Key.Digit1),
        ("Press 2", Key.Digit2),
        ("Press T ", Key.T),
    ];

    float leastHealth = 1;

    /// <summary>Hears of each shot before it is fired.</summary>
    public Action<string>? Tells { get; init; }

    /// <summary>Seconds from one man until the sight is near the next.</summary>
    public float Reaction { get; set; } = 0.8f;

    /// <summary>
    /// Metres within which he fires. With a shotgun he had better follow them with his sight, and let them come. An average
    /// player lets a slug fly twice as far as shot.
    /// </summary>
    public float Reach { get; set; } = float.MaxValue;

    /// <summary>Makes him a beginner, who aims at the chest and sends every second shot wide. It decides which.</summary>
    public Random? Nerves { get; init; }

    /// <summary>For a beginner who has been told to, because somebody stands before the others' chests.</summary>
    public bool AimsAtHeads { get; set; }

    public static bool IsOver => MissionManager.Instance.missionCompleteStarted;

    static Tactic Tactic => Playbook.For(CampaignMission.NameOf(Mission.regionHash, Mission.missionData!));

    /// <summary>Plays until the server has the result.</summary>
    public Outcome Win() => Play(Tactic.Win, () => Shoot());

    /// <summary>None for a mission whose stars can all be had at once.</summary>
    public Outcome? WinOtherwise() => Tactic.WinOtherwise is { } way ? Play(way, () => Shoot()) : null;

    /// <summary>Plays as somebody who has read the briefing and listens to the radio, and knows no more.</summary>
    public Outcome Try() => Play(Tactic.Try, () => Shoot());

    public Outcome Lose() => Play(Tactic.Lose, () => WaitUntil(static () => false, LongestMission));

    public void Wait(float seconds)
    {
        for (var end = Time.PreciseUnscaledNow + seconds; Time.PreciseUnscaledNow < end && !IsOver; )
            Step();
    }

    public void WaitUntil(Func<bool> holds, float seconds = LongestWait) =>
        Until(holds, seconds, "what the marksman waits for");

    /// <summary>Until somebody, or a vehicle, is within some metres of a place.</summary>
    public void WaitFor(string who, Vector3 place, float within = 1) =>
        Until(
            () => Person(who) is { } person && Bearing.Distance(person.Transform.Position, place) < within,
            LongestWait,
            $"{who} is at {place}"
        );

    /// <summary>1 for slow motion, 2 for piercing rounds, T for the thermal sight, R to reload.</summary>
    public void Press(Key key)
    {
        if (!IsOver)
            game.Press(key);
    }

    /// <summary>A click, which skips a cutscene.</summary>
    public void Click()
    {
        if (!IsOver)
            game.Fire();
    }

    Outcome Play(Action<Marksman> opening, Action rest)
    {
        opening(this);
        rest();
        var mission = Mission;
        game.WaitUntil(() => mission.missionEndRH is { keepWaiting: false }, what: "the server has the result");
        return new(
            mission.MissionSuccess,
            [.. mission.objectiveFinalState.Select(met => met && mission.MissionSuccess)],
            mission.missionTimer,
            mission.numShots,
            mission.numMisses,
            leastHealth,
            mission.missionScore
        );
    }

    void Until(Func<bool> holds, float seconds, string what)
    {
        for (var left = seconds; !IsOver && !holds(); left -= Frame)
        {
            if (left < 0)
                throw game.Failure(
                    $"This never came to hold: {what}. There are {string.Join(", ", Living().Select(Describe))}"
                );
            Step();
        }
    }

    void Step()
    {
        game.Wait(Frame);
        Observe();
    }

    void Observe()
    {
        leastHealth = MathF.Min(leastHealth, Player?.GetAIBrain()?.NormalisedHealth() ?? 1);
        // A lesson names its key, and he does as he is told.
        if (Time.FrameCount % FramesToRead != 0)
            return;
        foreach (var (words, key) in Lessons.Where(lesson => Shows(lesson.Words)))
            Tap(key);
    }

    void Tap(Key key)
    {
        game.Hands.PressKey(key);
        game.Hands.ReleaseKey(key);
    }
}
