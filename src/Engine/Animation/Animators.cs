namespace Vaskel;

/// <summary>Runs all animators, in the order in which they were enabled.</summary>
sealed class Animators : EngineSystem
{
    readonly List<Animator?> animators = [];

    public void Register(Animator animator, bool runs)
    {
        if (runs)
            animators.Add(animator);
        else
            animators[animators.IndexOf(animator)] = null;
    }

    protected internal override void OnAnimate()
    {
        // Events and behaviours may start and stop animators; new ones wait for the next frame.
        var end = animators.Count;
        for (var i = 0; i < end; i++)
            animators[i]?.Advance(Time.Delta);
        animators.RemoveAll(static animator => animator == null);
    }
}
