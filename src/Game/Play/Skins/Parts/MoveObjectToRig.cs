/// <summary>In a part: moves its object to a bone of the rig without changing its pose.</summary>
public sealed class MoveObjectToRig : Component
{
    public string targetBoneName = "";
}
