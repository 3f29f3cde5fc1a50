/// <summary>
/// Something in a mission that stops during a pause. Scripts implement it explicitly, because they already have an
/// <c>OnPause</c> for the window's focus.
/// </summary>
public interface IPauseable
{
    void OnPause(bool doPause);
}
