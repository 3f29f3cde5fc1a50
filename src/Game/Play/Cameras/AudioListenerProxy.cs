/// <summary>A place from which the player hears the game while it is enabled and nothing more important is.</summary>
public sealed class AudioListenerProxy : ScriptComponent
{
    public int listenerPriority; // the highest wins

    protected override void OnEnabled() => AudioListenerManager.Instance.AddListenerProxy(this);

    protected override void OnDisabled()
    {
        if (AudioListenerManager.ValidInstance())
            AudioListenerManager.Instance.RemoveListenerProxy(this);
    }
}
