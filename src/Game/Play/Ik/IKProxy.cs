/// <summary>On an animator's object: passes its IK pass and its root motion to all listeners.</summary>
public sealed class IKProxy : ScriptComponent, IIkHandler, IRootMotionHandler
{
    public delegate void OnAnimatorIKHandler(int layerIndex);

    public delegate void OnAnimatorMoveHandler();

    public event OnAnimatorIKHandler? onAnimatorIKEvent;

    public event OnAnimatorMoveHandler? onAnimatorMoveEvent;

    public void OnIkPass(int layer) => onAnimatorIKEvent?.Invoke(layer);

    public void OnRootMotion() => onAnimatorMoveEvent?.Invoke();
}
