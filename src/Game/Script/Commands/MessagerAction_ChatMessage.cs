/// <summary>"CHAT": a line on the radio, by the key of its text.</summary>
public sealed class MessagerAction_ChatMessage : MessagerAction
{
    const float HoldSeconds = 3;
    const float SecondsBeforeNext = 2;

    protected override void Command_Default(string parameters, SceneObject source)
    {
        if (parameters != "")
            GameHUDManager.Instance?.DoMissionChatter(parameters, HoldSeconds, SecondsBeforeNext);
    }
}
