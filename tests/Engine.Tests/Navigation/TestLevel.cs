namespace Vaskel.Tests;

/// <summary>
/// A yard of 20 by 20 metres with a wall across it that has one door, stairs up to a platform, and a tower that nobody can
/// get up to.
/// </summary>
static class TestLevel
{
    public static readonly Vector3 BehindTheWall = new(-8, 0, 8);
    public static readonly Vector3 Door = new(6, 0, 0);
    public static readonly Vector3 Platform = new(-7, 2, -7);
    public static readonly Vector3 Tower = new(6, 5, -6);

    public static SceneObject Build()
    {
        var level = new SceneObject("Level");
        AddBox(level, new(0, -0.5f, 0), new(20, 1, 20));
        AddBox(level, new(-2.5f, 1.5f, 0), new(15, 3.2f, 0.1f)); // thinner than a cell
        AddBox(level, new(8.5f, 1.5f, 0), new(3, 3.2f, 0.1f));
        for (var i = 0; i < 10; i++)
            AddBox(level, new(-2 - i * 0.3f, i * 0.1f, -7), new(0.3f, 0.2f + i * 0.2f, 2));
        AddBox(level, new(-7, 1, -7), new(4.2f, 2, 3));
        AddBox(level, Tower - new Vector3(0, 2.6f, 0), new(4, 5.2f, 4)); // its foot is in the ground
        AddBox(level, new(6, 0.4f, -1.5f), new(1, 0.8f, 1)); // a crate
        return level;
    }

    public static BoxCollider AddBox(SceneObject level, Vector3 centre, Vector3 size)
    {
        var box = new SceneObject("Box");
        box.Transform.Parent = level.Transform;
        box.Transform.Position = centre;
        var collider = box.Add<BoxCollider>();
        collider.Size = size;
        return collider;
    }

    public static NavigationMesh Walk(SceneObject level)
    {
        var builder = new NavigationMeshBuilder();
        builder.Add(level);
        return builder.Build();
    }
}
