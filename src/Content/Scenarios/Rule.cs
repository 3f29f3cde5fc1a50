namespace Vaskel.Content.Scenarios;

/// <summary>A word that a marker hears when something happens.</summary>
public sealed record Cue(string Marker, string Word);

/// <summary>Commands for a marker.</summary>
public sealed record Effect(string Marker, string Commands);

/// <summary>What is done whenever something happens.</summary>
public sealed class Rule(Cue cue) : ScenarioPart
{
    float delay;
    Cue[] calledOffBy = [];
    Effect[] effects = [];
    (int Needed, Cue[] Cues)? tally;
    (Cue Cue, bool Opens)[] gates = []; // the cue has to pass them all

    internal Rule(int needed, Cue[] cues)
        : this(cues[0]) => tally = (needed, cues);

    public Rule After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Does nothing if the last of the other cues comes during the delay.</summary>
    public Rule Unless(params Cue[] others)
    {
        calledOffBy = others;
        return this;
    }

    /// <summary>Does nothing until the earlier cue has come.</summary>
    public Rule OnlyIf(Cue earlier)
    {
        gates = [.. gates, (earlier, Opens: true)];
        return this;
    }

    /// <summary>Does nothing once the other cue has come.</summary>
    public Rule OnlyBefore(Cue other)
    {
        gates = [.. gates, (other, Opens: false)];
        return this;
    }

    public Rule Then(params Effect[] what)
    {
        effects = what;
        return this;
    }

    // Commands whose delays end at the same time run last to first.
    IEnumerable<Effect> InOrder() =>
        delay > 0
            ? effects
                .Reverse()
                .Select(effect => effect with { Commands = string.Join('|', effect.Commands.Split('|').Reverse()) })
            : effects;

    /// <exception cref="InvalidOperationException">It could never do anything.</exception>
    internal override void AddTo(ScenarioData data)
    {
        if (calledOffBy.Length > 0 && delay <= 0)
            throw new InvalidOperationException(
                $"When({cue.Marker}, {cue.Word}) has an Unless without an After, so nothing is left to call off. Is OnlyBefore meant?"
            );
        if (tally is var (needed, cues))
            AddCounter(data, needed, cues);
        else if (gates.Length > 0)
            AddGate(data, gates[0].Cue, gates[0].Opens);
        else if (calledOffBy.Length == 0)
            AddMessages(data);
        else
            AddTimer(data);
    }

    void AddCounter(ScenarioData data, int needed, Cue[] cues)
    {
        var counter = $"counter{data.emptyMarkUps.Count}";
        data.emptyMarkUps.Add(new() { markupID = counter });
        foreach (var counted in cues)
            new Rule(counted).Then(new Effect(counter, $"COUNTER_INIT:{needed}|COUNTER:-1")).AddTo(data);
        Rest(new(counter, Messager_Constants.msgCOUNTER_Expires), gates).AddTo(data);
    }

    // A counter that each cue runs out and resets to 1. While the counter is 0, cues do nothing.
    void AddGate(ScenarioData data, Cue other, bool opens)
    {
        var marker = $"gate{data.emptyMarkUps.Count}";
        data.emptyMarkUps.Add(new() { markupID = marker });
        var passed = new Cue(marker, Messager_Constants.msgCOUNTER_Expires);
        new Rule(other).Then(new Effect(marker, opens ? "COUNTER_INITREPEAT:1" : "COUNTER_INITREPEAT:0")).AddTo(data);
        new Rule(cue).Then(new Effect(marker, "COUNTER:-1")).AddTo(data);
        new Rule(passed).Then(new Effect(marker, "COUNTER_INITREPEAT:1")).AddTo(data);
        // Reading the script runs each of these once. This one comes last, and so decides how the gate stands at first.
        new Rule(cue)
            .Then(new Effect(marker, opens ? "COUNTER_INIT:0" : "COUNTER_INIT:1"))
            .AddTo(data);
        Rest(passed, gates[1..]).AddTo(data);
    }

    /// <summary>The rest of this rule, to be done when a marker of its own says so.</summary>
    Rule Rest(Cue own, (Cue, bool)[] gates) =>
        new Rule(own)
        {
            delay = delay,
            calledOffBy = calledOffBy,
            gates = gates,
        }.Then(effects);

    void AddTimer(ScenarioData data)
    {
        var timer = $"timer{data.emptyMarkUps.Count}";
        data.emptyMarkUps.Add(new() { markupID = timer });
        new Rule(cue).Then(new Effect(timer, $"TIMER_TRIGGER:{delay}")).AddTo(data);
        (calledOffBy is [var stop] ? new Rule(stop) : new Rule(calledOffBy.Length, calledOffBy))
            .Then(new Effect(timer, "TIMER_INITREPEAT:0"))
            .AddTo(data);
        new Rule(new(timer, Messager_Constants.msgTIMER_Expire)).Then(effects).AddTo(data);
    }

    void AddMessages(ScenarioData data) =>
        data.messages.AddRange(
            InOrder()
                .Select(effect => new SMk_Message
                {
                    fromMarkupName = cue.Marker,
                    toMarkupName = effect.Marker,
                    messageParams = $"ON:{cue.Word}->{(delay > 0 ? $"{delay}->" : "")}{effect.Commands}",
                })
        );
}
