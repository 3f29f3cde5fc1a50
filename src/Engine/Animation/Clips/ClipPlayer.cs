namespace Vaskel;

/// <summary>Plays one clip on its object on demand, for objects that need no states.</summary>
public sealed class ClipPlayer : Component
{
    public AnimationClip? clip;

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        if (!clip.Alive())
            return;
        var controller = new AnimatorController(clip.Name);
        controller.Layer("Clip").State(clip.Name, clip);
        SceneObject.GetOrAdd<Animator>().Controller = controller;
    }
}
