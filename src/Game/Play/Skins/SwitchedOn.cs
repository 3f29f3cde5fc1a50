/// <summary>Skips objects that are switched off themselves; an inactive parent above the root doesn't matter.</summary>
static class SwitchedOn
{
    public static List<T> Below<T>(SceneObject root)
        where T : Component
    {
        var found = root.GetAll<T>();
        foreach (var child in root.Transform.Children)
        {
            if (child.SceneObject.Active)
                found.AddRange(Below<T>(child.SceneObject));
        }
        return found;
    }
}
