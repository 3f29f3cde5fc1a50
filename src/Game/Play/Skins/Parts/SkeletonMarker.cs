/// <summary>Marks the place on a part that menus point to.</summary>
public sealed class SkeletonMarker : Component
{
    public enum MarkerType
    {
        Prefab = 0,
        Material = 1,
    }

    public MarkerType type; // whether it marks the part itself or a material on it
    public Transform? cameraPosition; // where a card's picture is taken from
}
