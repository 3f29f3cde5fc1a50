/// <summary>"COUNTER": counts up or down and sends its count, until it falls below 1 and sends "EXPIRE".</summary>
public sealed class MessagerAction_Counter : MessagerAction
{
    int counter = 1;

    protected override void Command_Init(string parameters)
    {
        counter = ScriptText.Whole(parameters) ?? counter;
        ownerMessager?.MessagerConditionMet = false;
    }

    protected override void Command_Default(string parameters, SceneObject source)
    {
        if (parameters == "" || counter < 1 || ScriptText.Whole(parameters) is not { } step)
            return;
        if ((counter += step) < 1)
            SetEvaluateTrue(Messager_Constants.msgCOUNTER_Expires);
        else
            MessageSend(Messager_Constants.msgCOUNTER_Count + counter);
    }
}
