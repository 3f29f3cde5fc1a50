using static Messager_Constants;

/// <summary>"TIMER": counts down, sends a word at each of its marks, and "EXPIRE" at the end.</summary>
public sealed class MessagerAction_Timer : MessagerAction
{
    readonly List<Mark> marks = [];
    float timerValue = 5; // the length of a countdown in seconds
    float timer; // runs while above 0
    bool repeat;

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("INITMSG@", SetMarks);
        AddAction("TRIGGER", Trigger);
    }

    protected override void Command_Init(string parameters)
    {
        ownerMessager?.MessagerConditionMet = false;
        foreach (var piece in ScriptText.Pieces(parameters))
        {
            if (piece.Contains("Set_"))
                repeat |= piece == "Set_Repeat";
            else if (ScriptText.Number(piece) is { } seconds)
                timerValue = timer = seconds;
        }
    }

    protected override void OnFrame()
    {
        if (timer <= 0)
            return;
        timer -= Time.Delta;
        for (var i = 0; i < marks.Count; i++)
        {
            if (marks[i].IsPassed || marks[i].Left < timer)
                continue;
            marks[i].IsPassed = true;
            MessageSend(msgTIMER_ReachTime + marks[i].Text);
            MessageSend(msgTIMER_ReachTimeIndex + i);
        }
        if (timer <= 0)
            Expire();
    }

    void Expire()
    {
        if (!repeat)
        {
            SetEvaluateTrue(msgTIMER_Expire);
            return;
        }
        timer = timerValue + timer % timerValue; // a long frame may have taken several countdowns
        MessageSend(msgTIMER_Expire);
        marks.ForEach(mark => mark.IsPassed = false);
    }

    // In seconds from the start. The last one is the end.
    void SetMarks(string parameters)
    {
        var texts = ScriptText.Pieces(parameters);
        if (ScriptText.Numbers(texts) is not { } times)
            return;
        timerValue = timer = times.Append(0).Max();
        var latest = 0f;
        for (var i = 0; i < texts.Length; i++)
            marks.Add(new(texts[i], timerValue - (latest = MathF.Max(latest, times[i]))));
    }

    void Trigger(string parameters)
    {
        if (ScriptText.Numbers(ScriptText.Pieces(parameters)) is ([> 0] or [> 0, > 0]) and var range)
            timerValue = timer = GlobalRandom.Range(range[0], range[^1]);
    }

    /// <param name="Left">Seconds left in the countdown at this mark.</param>
    sealed record Mark(string Text, float Left)
    {
        public bool IsPassed { get; set; }
    }
}
