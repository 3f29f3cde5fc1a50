namespace Vaskel;

/// <summary>
/// One animator's run of one layer. The state that began last decides what comes next; earlier states play on until it
/// has faded in.
/// </summary>
sealed class LayerPlayback
{
    const int MostStates = 4;

    readonly Animator animator;
    readonly AnimatorValues values;
    readonly StateBehaviour[][] behaviours;
    readonly PlayingState[] playing = new PlayingState[MostStates];
    readonly List<PlayedClip> clips = [];
    int count;
    bool began;
    AnimatorState? told; // the state whose behaviours were last told that it plays
    AnimatorStateRecord lastRecord;

    public LayerPlayback(Animator animator, AnimatorLayer layer, AnimatorValues values)
    {
        this.animator = animator;
        this.values = values;
        Layer = layer;
        Weight = layer.weight;
        behaviours =
        [
            .. layer.states.Select(state => state.behaviours.Select(item => AuthoredCopy.Of(item)!).ToArray()),
        ];
        for (var i = 0; i < MostStates; i++)
            playing[i] = new PlayingState();
        if (layer.states.Count > 0)
            Begin(layer.states[0], time: 0, fade: 0);
    }

    public AnimatorLayer Layer { get; }

    public float Weight { get; set; }

    /// <summary>What this frame shows, each clip with its weight within the layer.</summary>
    public List<PlayedClip> Clips => clips;

    /// <summary>The state that fades out while another one fades in, or else the only state.</summary>
    public AnimatorStateRecord Current => count == 0 ? default : Record(playing[Math.Max(0, count - 2)]);

    /// <summary>The state that is fading in, if any.</summary>
    public AnimatorStateRecord Next => count < 2 ? default : Record(playing[count - 1]);

    PlayingState Latest => playing[count - 1];

    /// <summary>Switches to a state at once. A hash of 0 continues the latest state from the new time.</summary>
    public void Play(int hash, double time)
    {
        if (hash == 0 && count > 0)
            Latest.Time = time;
        foreach (var state in Layer.states)
        {
            if (state.hash == hash || state.nameHash == hash)
                Begin(state, time, fade: 0);
        }
    }

    /// <summary>Advances the states that play.</summary>
    public void Move(float seconds)
    {
        if (count == 0)
            return;
        for (var i = 0; i < count; i++)
            playing[i].Move(seconds, values);
        DropFaded();
        Gather();
    }

    /// <summary>Calls the state's behaviours, and then takes the first open transition.</summary>
    public void Decide()
    {
        if (count == 0)
            return;
        if (began)
            TellBegin();
        else
            TellUpdate();
        if (OpenTransition() is not { } transition)
            return;
        foreach (var condition in transition.conditions)
            values.UseTrigger(condition.index);
        Begin(transition.target!, values[transition.target!.startIndex], transition.fade);
        TellBegin();
    }

    /// <summary>Works out what the layer shows now.</summary>
    public void Gather()
    {
        clips.Clear();
        var left = 1f;
        for (var i = count - 1; i >= 0 && left > 0; i--)
        {
            var weight = i == 0 ? left : left * playing[i].Presence;
            left -= weight;
            if (weight > 0)
                Gather(playing[i], weight);
        }
    }

    void Gather(PlayingState state, float weight)
    {
        var links = state.State.clips;
        var shares = state.Shares.AsSpan(0, links.Length);
        var leader = 0;
        for (var i = 1; i < shares.Length; i++)
        {
            if (shares[i] > shares[leader])
                leader = i;
        }
        for (var i = 0; i < shares.Length; i++)
        {
            if (shares[i] > 0)
                clips.Add(new PlayedClip(links[i], state.Before, state.Time, weight * shares[i], i == leader));
        }
    }

    void Begin(AnimatorState state, double time, float fade)
    {
        if (fade <= 0)
            count = 0;
        else if (count == MostStates)
            DropFirst(1);
        playing[count++].Begin(state, time, fade, values);
        began = true;
    }

    void DropFaded()
    {
        var hidden = count - 1;
        while (hidden > 0 && playing[hidden].Presence < 1)
            hidden--;
        DropFirst(hidden);
    }

    void DropFirst(int number)
    {
        if (number == 0)
            return;
        count -= number;
        for (var i = 0; i < count; i++)
            (playing[i], playing[i + number]) = (playing[i + number], playing[i]);
    }

    AnimatorTransition? OpenTransition()
    {
        var state = Latest.State;
        foreach (var transition in Layer.fromAny)
        {
            if (transition.target != state && IsOpen(transition))
                return transition;
        }
        foreach (var transition in state.transitions)
        {
            if (IsOpen(transition))
                return transition;
        }
        return null;
    }

    bool IsOpen(AnimatorTransition transition)
    {
        if (transition.target == null || (transition.exitTime is { } exit && !HasPassed(exit)))
            return false;
        foreach (var condition in transition.conditions)
        {
            if (!condition.Holds(values))
                return false;
        }
        return true;
    }

    // In a loop, an exit time of up to 1 is passed once in every round.
    bool HasPassed(float exit)
    {
        var (before, now) = (Latest.Before, Latest.Time);
        return Latest.State.Loops && exit <= 1 ? Math.Floor(now - exit) > Math.Floor(before - exit) : now >= exit;
    }

    void TellBegin()
    {
        began = false;
        var state = Latest.State;
        var record = Record(Latest);
        if (told != null)
        {
            Tell(told, StateCall.Exit, lastRecord);
            if (told.group != state.group)
                Tell(told, StateCall.ExitGroup, lastRecord);
        }
        told = state;
        lastRecord = record;
        Tell(state, StateCall.Enter, record);
    }

    void TellUpdate()
    {
        lastRecord = Record(Latest);
        Tell(Latest.State, StateCall.Update, lastRecord);
    }

    void Tell(AnimatorState state, StateCall call, in AnimatorStateRecord record)
    {
        foreach (var behaviour in behaviours[state.index])
        {
            // A behaviour may have given the animator another controller, which ends the states of this one.
            if (animator.Runs(this))
                behaviour.Hear(call, animator, record);
        }
    }

    AnimatorStateRecord Record(PlayingState playing)
    {
        var state = playing.State;
        var length = animator.speed > 0 ? playing.Length / animator.speed : playing.Length;
        return new AnimatorStateRecord(
            state.hash,
            (float)playing.Time,
            length,
            state.speed,
            playing.SpeedMultiplier,
            state.tag,
            state.Loops
        );
    }
}
