/// <summary>Marks the place on a part that menus point at.</summary>
public sealed class SkeletonMarker : Component
{
    public enum MarkerType
    {
        Prefab = 0,
        Material = 1,
    }

    public MarkerType type; // whether it stands for the part itself, or for a material on it
    public Transform? cameraPosition; // from where a card shows it
}
