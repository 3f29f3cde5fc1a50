/// <summary>"GO": meets a marker's condition, so that whoever is waiting there can go on.</summary>
public sealed class MessagerAction_Go : MessagerAction
{
    protected override void Command_Default(string parameters, SceneObject source) =>
        SetEvaluateTrue(Messager_Constants.cmdGO_go);
}
