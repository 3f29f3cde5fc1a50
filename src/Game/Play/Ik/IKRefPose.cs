/// <summary>Where one set of arm animations holds things at rest, from the hip and through the sights.</summary>
public sealed class IKRefPose
{
    public string name = ""; // the animator controller's name

    // Relative to the character's root.
    public TransPosRot rightPropObjSpaceNormal;
    public TransPosRot rightPropObjSpaceADS;
    public TransPosRot leftPropObjSpaceNormal;
    public TransPosRot leftPropObjSpaceADS;

    // The same in the kill shot's pose.
    public TransPosRot ksRightPropObjSpaceNormal;
    public TransPosRot ksRightPropObjSpaceADS;
    public TransPosRot ksSpineObjSpaceNormal;
    public TransPosRot ksSpineObjSpaceADS;

    // The bones that lead to the eye, each relative to its parent.
    public TransPosRot cameraPoseGameRootNormal;
    public TransPosRot cameraPoseRootNormal;
    public TransPosRot cameraPoseCameraPropNormal;
}
