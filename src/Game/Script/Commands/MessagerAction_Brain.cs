/// <summary>"BRAIN:token,command,value": runs a command offered by one of the actions of a spawn's character.</summary>
public sealed class MessagerAction_Brain : MessagerAction
{
    protected override void Command_Default(string parameters, SceneObject source)
    {
        if (ScriptText.Pieces(parameters) is [var token, var command, var value])
            SMk_Spawn.Named(Name)?.GetBrain()?.GetActionByName(token)?.RunAction(command, value);
    }
}
