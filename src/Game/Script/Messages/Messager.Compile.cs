/*
 * Splits a message string into actions and binds each target, and some triggers, to a command on a
 * marker. SetTriggerMessage picks the word, marker and delay; Compile finds or adds the family
 * there, looks up the command and stores it in actionMessages, where MessageSend finds it by its
 * word. Commands with INIT in their names run during this, before later parts of the string are
 * compiled. A part that can't be compiled is reported and skipped, and the others still go ahead.
 */
using System.Collections.Frozen;

// Turns message strings into commands that wait for their words.
public sealed partial class Messager
{
    /// <summary>
    /// Keys match by exact case and can't contain "_", ":" or "=", where ScriptCall.Read cuts the
    /// type off. Each class must derive from MessagerAction, as Compile casts to it.
    /// </summary>
    static readonly FrozenDictionary<string, Type> actionHandlers = new Dictionary<string, Type>
    {
        ["TIMER"] = typeof(MessagerAction_Timer),
        ["COUNTER"] = typeof(MessagerAction_Counter),
        ["CHAT"] = typeof(MessagerAction_ChatMessage),
        ["SPAWN"] = typeof(MessagerAction_Spawn),
        ["BRAIN"] = typeof(MessagerAction_Brain),
        ["PLAYER"] = typeof(MessagerAction_Player),
        ["ANIM"] = typeof(MessagerAction_Animator),
        ["TIMELINE"] = typeof(MessagerAction_Timeline),
        ["CUTSCENE"] = typeof(MessagerAction_Timeline),
        ["LEVEL"] = typeof(MessagerAction_Level),
        ["RECEIVER"] = typeof(MessagerAction_Receiver),
        ["TUTORIAL"] = typeof(MessagerAction_TutorialMessage),
        ["VEHICLE"] = typeof(MessagerAction_Vehicle),
        ["GO"] = typeof(MessagerAction_Go),
        ["SPAWNCONTROLLER"] = typeof(MessagerAction_SpawnController),
    }.ToFrozenDictionary();

    /// <summary>The class of commands for a type word; null for an unknown word.</summary>
    public static Type? FamilyOf(string typeWord) => actionHandlers.GetValueOrDefault(typeWord);

    /// <summary>Adds a message string to this marker's script. Commands with "INIT" in their names run now.</summary>
    /// <param name="dest">The marker that the commands act on by default.</param>
    public void SetTriggerMessage(string triggerMessage, SceneObject? dest)
    {
        foreach (var action in ScriptAction.AllOf(triggerMessage))
        {
            // Null is an unreadable delay and drops the whole action; 0 is valid. All targets
            // share the one delay.
            if (DelayOf(action) is not { } delay)
                continue;
            // In "X:DEATH->1_3->CHAT:hello", DEATH is the word, and CHAT's default command gets
            // "hello" 1 to 3 seconds after it.
            var trigger = action.Trigger;
            // Usually a trigger's type isn't a family, and the trigger only names the word.
            if (action.Targets.Count == 0 || FamilyOf(trigger.Type) != null)
                Compile(
                    trigger,
                    trigger.Side == ScriptSide.Destination ? dest : SceneObject,
                    trigger.Parameters,
                    delay
                );
            foreach (var target in action.Targets)
            {
                // Without trigger parameters, the target's own serve as the word: "X->CHAT:hello"
                // waits for "hello".
                var word = trigger.Parameters != "" ? trigger.Parameters : target.Parameters;
                Compile(
                    target,
                    target.Side switch
                    {
                        ScriptSide.Source => SceneObject,
                        ScriptSide.Usual => dest,
                        _ => null,
                    },
                    word,
                    delay
                );
            }
        }
    }

    // For a range, a random delay is drawn now, once.
    static float? DelayOf(ScriptAction action) =>
        action.Delay == "" ? 0
        : action.Delay.Split('_', StringSplitOptions.RemoveEmptyEntries) is not [var least, var most]
            ? ScriptText.Number(action.Delay)
        : ScriptText.Number(least) is { } from && ScriptText.Number(most) is { } to ? GlobalRandom.Range(from, to)
        : null;

    void Compile(ScriptCall call, SceneObject? on, string word, float delay)
    {
        // A lone "DEATH" ends here too, as a trigger without targets is compiled as a command.
        if (FamilyOf(call.Type) is not { } family || !on.Alive())
        {
            Complain(call, word);
            return;
        }
        var commands = (MessagerAction)Helper.GetOrAddComponent(on, family);
        // The family's words go to the script of the marker it acts on, which may not be this one.
        commands.InitAction(on.GetOrAdd<Messager>());
        if (commands.CommandNamed(call.Command) is not { } command)
        {
            Complain(call, word);
            return;
        }
        var message = new AMessage(word, command, call.Parameters, delay, commands, call.Command);
        // INITSLEEP runs only here, while INITREPEAT runs here and again at its word. This first
        // run ignores the delay.
        var runsNow = call.Command.Contains(Messager_Constants.msgGEN_Init);
        if (runsNow)
            Note(message, Run(message));
        if (!runsNow || call.Command.Contains(Messager_Constants.msgGEN_InitRepeat))
            actionMessages.Add(message);
    }

    /// <summary>
    /// Also leaves a note, so that the failure shows up among the commands that ran.
    /// </summary>
    void Complain(ScriptCall call, string word)
    {
        DebugMessagerManager.Instance.RegisterMessage(
            word,
            Name,
            "???",
            call.Type,
            call.Command,
            call.Parameters,
            "HandlerCommandFunc is NULL",
            Time.FrameCount,
            Colour.White
        );
        Log.Warning(
            $"[SCRIPT] \"{call.Type}_{call.Command}\" at {Name} is no command, or has no marker to act on; it is left out",
            this
        );
    }
}
