/// <summary>The streak of an opponent's shot: an object that takes a given time from him to the hit.</summary>
public sealed class PVPTracer : ScriptComponent
{
    Vector3 source;
    Vector3 target;
    float duration;
    float time;

    public void Initialise(Vector3 s, Vector3 t, float d)
    {
        (source, target, duration, time) = (s, t, d, 0);
        Transform.SetPose(source, Rotation.Looking(target - source));
    }

    protected override void OnFrame()
    {
        Transform.Position = duration > 0 ? Blend.Linear(source, target, time / duration) : target;
        time += Time.Delta;
        if (time >= duration)
            ObjectPoolManager.Instance.Destroy(SceneObject);
    }
}
