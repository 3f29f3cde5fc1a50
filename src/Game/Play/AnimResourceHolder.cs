/// <summary>Holds the animator controllers of characters and weapons, by name.</summary>
public sealed class AnimResourceHolder : MonoSingleton<AnimResourceHolder>
{
    public List<AnimKeyValuePair> animControllerData = [];

    /// <summary>
    /// Built at the first lookup and then kept, so entries added to the list afterwards are not
    /// found.
    /// </summary>
    Dictionary<string, AnimatorController>? animControllerMap;

    /// <param name="key">In upper case.</param>
    public AnimatorController? AnimController(string key) => (animControllerMap ??= BuildMap()).GetValueOrDefault(key);

    Dictionary<string, AnimatorController> BuildMap()
    {
        var map = new Dictionary<string, AnimatorController>();
        foreach (var entry in animControllerData)
        {
            // Entries without a controller are left out. Of names that differ only in case, the
            // last in the list wins.
            if (entry.value != null)
                map[entry.key.ToUpperInvariant()] = entry.value;
        }
        return map;
    }
}
