/// <summary>Searches by the objects' own switches, so that it also works on a character that is put away.</summary>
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
