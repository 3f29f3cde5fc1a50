/// <summary>Carries the player's ears, and keeps them at the most important <see cref="AudioListenerProxy"/>.</summary>
public sealed class AudioListenerManager : MonoSingletonAuto<AudioListenerManager>
{
    readonly List<AudioListenerProxy> listenerProxies = []; // the most important first; the newest first among equals

    public override void OnCreate() => SceneObject.GetOrAdd<AudioListener>();

    public void AddListenerProxy(AudioListenerProxy listenerProxy)
    {
        var place = listenerProxies.FindIndex(other => other.listenerPriority <= listenerProxy.listenerPriority);
        listenerProxies.Insert(place < 0 ? listenerProxies.Count : place, listenerProxy);
    }

    public void RemoveListenerProxy(AudioListenerProxy listenerProxy) => listenerProxies.Remove(listenerProxy);

    public void UpdateListener()
    {
        if (listenerProxies is [var first, ..])
            Transform.SetPose(first.Transform.Position, first.Transform.Rotation);
        else
            Transform.SetPose(Vector3.Zero, Quaternion.Identity);
    }

    protected override void OnFrame() => UpdateListener();
}
