/// <summary>The points on a character or vehicle that attackers aim at.</summary>
public sealed class BrainTargetPositions : Component
{
    public List<Transform> targetTransforms = [];
}
