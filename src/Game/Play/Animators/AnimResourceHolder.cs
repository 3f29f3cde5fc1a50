/// <summary>Holds the animator controllers of characters and weapons, by name.</summary>
public sealed class AnimResourceHolder : MonoSingleton<AnimResourceHolder>
{
    public List<AnimKeyValuePair> animControllerData = [];

    bool warmedUp;

    /// <summary>Keyed by name in upper case.</summary>
    public Dictionary<string, AnimatorController> AnimControllerMap => field ??= BuildMap();

    /// <param name="key">In upper case.</param>
    public AnimatorController? AnimController(string key) => AnimControllerMap.GetValueOrDefault(key);

    /// <summary>Prepares every controller now, so that no spawn has to wait for it.</summary>
    public void WarmUpAnimControllers()
    {
        if (warmedUp)
            return;
        var animator = SceneObject.Add<Animator>();
        foreach (var controller in AnimControllerMap.Values)
            animator.Controller = controller;
        animator.Enabled = false;
        warmedUp = true;
    }

    Dictionary<string, AnimatorController> BuildMap()
    {
        var map = new Dictionary<string, AnimatorController>();
        foreach (var entry in animControllerData)
        {
            if (entry.value != null)
                map[entry.key.ToUpperInvariant()] = entry.value;
        }
        return map;
    }
}
