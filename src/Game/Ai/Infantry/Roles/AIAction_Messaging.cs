/// <summary>Tells the script of a character's spawn about his death, and passes on messages from his clips.</summary>
public sealed class AIAction_Messaging : AIAction
{
    public bool onDeath = true;

    public override string ActionTokenName() => "message";

    public override string ActionStatus() => $"{base.ActionStatus()}, onDeath: {onDeath}";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void BrainAwakeUpdate()
    {
        if (!onDeath || !Brain.IsDead())
            return;
        onDeath = false;
        Messager.Tell(Brain.GetMarkUp(), Messager_Constants.msgAI_Death);
    }

    public override void OnAnimEvent_MessageRelay(string s) => Messager.Tell(Brain.GetMarkUp(), s);
}
