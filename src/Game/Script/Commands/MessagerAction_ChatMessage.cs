/// <summary>"CHAT": shows a radio message, given by the key of its text.</summary>
public sealed class MessagerAction_ChatMessage : MessagerAction
{
    const float SecondsBetweenLines = 5;
    const float ShortestHold = 3;
    const float LongestHold = 4.5f;
    const float CharactersASecond = 16; // reading speed during a fight

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("NOW", CutIn);
    }

    protected override void Command_Default(string parameters, SceneObject source)
    {
        if (parameters == "")
            return;
        var hold = Math.Clamp(TextManager.Msg(parameters).Length / CharactersASecond, ShortestHold, LongestHold);
        GameHUDManager.Instance?.DoMissionChatter(parameters, hold, SecondsBetweenLines - hold);
    }

    /// <summary>For what would be wrong a few seconds later: whoever speaks or waits to speak makes way.</summary>
    void CutIn(string parameters, SceneObject source)
    {
        GameHUDManager.Instance?.CutShortChatter();
        Command_Default(parameters, source);
    }
}
