/// <summary>In a part: has its object hung on a bone of the rig, just where it is.</summary>
public sealed class MoveObjectToRig : Component
{
    public string targetBoneName = "";
}
