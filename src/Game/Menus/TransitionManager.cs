/// <summary>Covers the screen while what is behind it changes; each of its children is one such cover.</summary>
public sealed class TransitionManager : MonoSingletonAuto<TransitionManager>
{
    public void Init() => Helper.SetChildrenActive(Transform, false);
}
