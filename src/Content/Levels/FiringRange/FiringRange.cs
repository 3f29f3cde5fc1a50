namespace Vaskel.Content;

/// <summary>The firing range: a valley with a town, seen from a ledge above it.</summary>
public static class FiringRange
{
    public static SceneObject Make()
    {
        var ground = RangeGround.Make();
        return Build.Object(
            "Firing range",
            Build.Group([.. ground.Pieces("Ground", 900, RangeGround.Cover).Select(piece => (Part)piece)])
        );
    }
}
