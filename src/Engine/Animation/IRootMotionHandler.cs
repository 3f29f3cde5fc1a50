namespace Vaskel;

/// <summary>
/// A component that moves the animated object itself. While one runs on an animator's object, the animator doesn't
/// apply the clips' root motion.
/// </summary>
public interface IRootMotionHandler
{
    /// <summary>Called every frame, once <see cref="Animator.RootDelta"/> is up to date.</summary>
    void OnRootMotion();
}
