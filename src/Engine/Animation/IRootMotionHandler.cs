namespace Vaskel;

/// <summary>
/// A component that moves the animated object itself. While one runs on an animator's object, the animator leaves the
/// way that its clips go to it.
/// </summary>
public interface IRootMotionHandler
{
    /// <summary>Every frame, when <see cref="Animator.RootDelta"/> says how far the clips went.</summary>
    void OnRootMotion();
}
