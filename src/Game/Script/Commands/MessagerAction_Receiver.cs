/// <summary>"RECEIVER_ONMSG": does nothing but give a marker a script, such as a waypoint needs to hold its walker.</summary>
public sealed class MessagerAction_Receiver : MessagerAction
{
    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("ONMSG", Command_Default);
    }
}
