/*
 * Drives one Messager with message strings and a hand-stepped Engine, without a level or a player.
 * Run registers a handler for each known word, sets the string, sends the events and then steps
 * five seconds, while Hear notes each word with the time at which it came. The tests compare that
 * record, or look at the warnings in the log and at the notes kept by DebugMessagerManager.
 */
namespace Vaskel.Tests;

/// <summary>Message strings, on a marker by itself.</summary>
public sealed class MessagerTests : IDisposable
{
    /// <summary>
    /// An eighth of a second is exact in binary, so summed steps land precisely on times such as
    /// 1.5 and the expected texts can match to the letter.
    /// </summary>
    const float Frame = 0.125f;

    /// <summary>
    /// Field initialisers run from top to bottom, so the engine exists before the marker is
    /// created.
    /// </summary>
    readonly Engine engine = new();
    readonly HeardLog log = new(LogKind.Warning);
    readonly Messager script = new SceneObject("Marker").Add<Messager>();
    readonly List<string> heard = [];

    public void Dispose()
    {
        log.Dispose();
        engine.Dispose();
    }

    /// <summary>
    /// In the counter case, 3 falls to 2, then 1, then 0, which is reported as EXPIRE, and the
    /// fourth HIT says nothing. The repeating timer of 2 s is heard at 2 and 4, since its next turn
    /// at 6 lies beyond the five seconds of a run.
    /// </summary>
    [Theory]
    [InlineData("ON:START->GO", "start", "GO at 0")] // words in any case
    [InlineData("ON:START->2->GO", "START", "GO at 2")]
    [InlineData("ON:START->2_2->GO  ON:GO->COUNTER:-1", "START", "GO at 2, EXPIRE at 2")]
    [InlineData("GO:START", "START", "GO at 0")] // by itself, it waits for its own parameters
    [InlineData("COUNTER_INIT:3 ON:HIT->COUNTER:-1", "HIT HIT HIT HIT", "COUNT@2 at 0, COUNT@1 at 0, EXPIRE at 0")]
    [InlineData("TIMER_INIT:3", "", "EXPIRE at 3")]
    [InlineData("TIMER_INIT:2,Set_Repeat", "", "EXPIRE at 2, EXPIRE at 4")]
    [InlineData("ON:NEVER->TIMER_INIT:1", "", "EXPIRE at 1")] // also behind a trigger
    [InlineData("ON:START->TIMER_TRIGGER:1.5", "START", "EXPIRE at 1.5")]
    [InlineData("TIMER_INITMSG@:1,4", "", "MSG@1 at 1, MSGI@1 at 4, EXPIRE at 4")]
    [InlineData("TIMER_INIT:1 TIMER_INITSLEEP", "", "")]
    public void A_script_says_its_words_on_time(string messages, string sent, string expected)
    {
        Assert.Equal(expected, Run(messages, sent));
        Assert.Empty(log);
    }

    [Fact]
    public void A_repeating_timer_outlives_frames_that_are_longer_than_its_countdown()
    {
        Run("TIMER_INIT:0.05,Set_Repeat", "");

        // A countdown of 0.05 s would end several times within a frame of 0.125 s, but it is heard
        // once per frame: 5 / 0.125 = 40.
        Assert.Equal(5 / Frame, heard.Count);
    }

    /// <summary>
    /// Event words match in any case, but the action "go" does not pass for GO, nor "1,5" for a
    /// delay.
    /// </summary>
    [Theory]
    [InlineData("ON:START->soon->GO")]
    [InlineData("ON:START->1,5->GO")]
    [InlineData("ON:START->go")]
    [InlineData("ON:START->GO_AWAY")]
    [InlineData("ON:START->DEST_GO")]
    [InlineData("a->b->c->d")]
    [InlineData("TIMER_INIT:Infinity")]
    [InlineData("ON:START->COUNTER:99999999999")]
    public void What_makes_no_sense_is_logged_and_the_rest_runs(string nonsense)
    {
        // The valid rule stands behind the nonsense, so its EXPIRE shows that reading went on, and
        // the log must hold exactly one warning.
        Assert.Equal("EXPIRE at 1", Run($"{nonsense} ON:START->TIMER_TRIGGER:1", "START"));
        Assert.Single(log);
    }

    [Theory]
    [InlineData("ON:GO->GO")]
    [InlineData("ON:GO->GO|GO|GO")]
    [InlineData("ON:GO->0.01->GO|GO")]
    public void A_script_that_runs_in_circles_neither_crashes_nor_hangs_the_game(string circle)
    {
        Run(circle, "GO");

        Assert.NotEmpty(log);
    }

    [Fact]
    public void Targets_act_on_the_destination_unless_they_name_the_source()
    {
        var destination = new SceneObject("Destination");
        script.SetTriggerMessage("ON:THERE->GO ON:HERE->SOURCE_GO", destination);

        script.MessageSend("THERE");
        // The test adds no Messager to the destination itself; the one found there must have come
        // with the plain GO.
        Assert.Equal((false, true), (script.MessagerConditionMet, destination.Get<Messager>()!.MessagerConditionMet));

        script.MessageSend("HERE");
        Assert.True(script.MessagerConditionMet);
    }

    [Fact]
    public void What_commands_came_to_can_be_read_also_when_that_shows_late_and_much_has_happened_since()
    {
        var notes = DebugMessagerManager.Instance;
        script.SetTriggerMessage("ON:START->2->LEVEL_SENDMESSAGE:on ON:AGAIN->COUNTER:1", script.SceneObject);
        script.MessageSend("START");
        // Keeps the note itself and not its index, because later notes move the end of the list.
        var waiting = notes.messageInstances[^1];
        Assert.Equal("waits for 2 s", waiting.results);

        for (var i = 0; i < 100; i++)
            script.MessageSend("AGAIN");
        for (var time = 0f; time < 3; time += Frame)
            engine.Step(Frame);
        Assert.Equal("Level sends 'on'", waiting.results);

        for (var i = 0; i < 2000; i++)
            script.MessageSend("AGAIN");
        // More than 2100 messages have been sent by now, so the upper bound shows that old notes
        // are dropped.
        Assert.InRange(notes.messageInstances.Count, 100, 1000);
        // NextIndex belongs to no note yet, so this call must pass without effect, while NextIndex
        // - 1 must still find the last note after the list has been cut.
        notes.SetDelayedMessageResult(notes.NextIndex, "of nothing yet");
        notes.SetDelayedMessageResult(notes.NextIndex - 1, "of the last");
        Assert.Equal("of the last", notes.messageInstances[^1].results);
    }

    string Run(string messages, string sent)
    {
        foreach (var word in new[] { "GO", "EXPIRE", "COUNT@1", "COUNT@2", "MSG@1", "MSGI@1" })
            script.actionMessages.Add(new(word, (_, _) => Hear(word), "", 0));
        script.SetTriggerMessage(messages, script.SceneObject);
        // All events go out before the first step, which is why immediate reactions are stamped 0.
        foreach (var word in sent.Split(' '))
            script.MessageSend(word);
        for (var time = 0f; time < 5; time += Frame)
            engine.Step(Frame);
        return string.Join(", ", heard);
    }

    string Hear(string word)
    {
        heard.Add($"{word} at {Time.Now}");
        return "";
    }
}
