// UNFINISHED: its definitions and schedule are not loaded, so no event ever runs.
/// <summary>Knows which card events are running.</summary>
public sealed class CardEventManager : MonoSingletonAuto<CardEventManager>
{
    public int EnumerateData() => 0;

    public void LoadData() { }
}
