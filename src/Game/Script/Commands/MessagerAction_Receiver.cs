/// <summary>"RECEIVER_ONMSG": only gives a marker a script, which a waypoint needs to hold its walker.</summary>
public sealed class MessagerAction_Receiver : MessagerAction
{
    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("ONMSG", Command_Default);
    }
}
