/// <summary>Broadcast when a controller has changed its mode.</summary>
public sealed class LogicModeChangedEvent(int oldMode, int newMode) : EventBase(ID)
{
    public const string ID = "SYS/LogicModeChanged";

    public int OldMode => oldMode;
    public int NewMode => newMode;
}
