/// <summary>
/// Something in a mission that stands still in a pause. Scripts implement it explicitly: they have an <c>OnPause</c> of
/// their own, which tells of the window's focus.
/// </summary>
public interface IPauseable
{
    void OnPause(bool doPause);
}
