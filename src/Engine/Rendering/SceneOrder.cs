/*
 * Compares the hierarchy's version with the one last numbered and, if they differ, walks each
 * scene's roots depth first with one running count.
 */
namespace Vaskel;

/// <summary>Numbers all transforms from the top of each scene down, parents before children.</summary>
static class SceneOrder
{
    static int version = -1;

    public static void Refresh()
    {
        if (version == Transform.HierarchyVersion)
            return;
        version = Transform.HierarchyVersion;
        var next = 0;
        foreach (var scene in Engine.Current.Scenes.All)
        {
            foreach (var root in scene.Roots)
                Number(root.Transform, ref next);
        }
    }

    static void Number(Transform transform, ref int next)
    {
        // Taken before the children's numbers: a root at 0 with two childless children gives them
        // 1 and 2.
        transform.sceneOrder = next++;
        for (var i = 0; i < transform.ChildCount; i++)
            Number(transform.Child(i), ref next);
    }
}
