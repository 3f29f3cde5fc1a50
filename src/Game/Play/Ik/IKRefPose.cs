/// <summary>Where one set of arm animations holds things when it holds still, from the hip and through the sights.</summary>
public sealed class IKRefPose
{
    public string name = ""; // of the animator controller

    // As seen from the character's root.
    public TransPosRot rightPropObjSpaceNormal;
    public TransPosRot rightPropObjSpaceADS;
    public TransPosRot leftPropObjSpaceNormal;
    public TransPosRot leftPropObjSpaceADS;

    // The same in the pose of the kill shot.
    public TransPosRot ksRightPropObjSpaceNormal;
    public TransPosRot ksRightPropObjSpaceADS;
    public TransPosRot ksSpineObjSpaceNormal;
    public TransPosRot ksSpineObjSpaceADS;

    // The bones that lead to the eye, each as seen from its parent.
    public TransPosRot cameraPoseGameRootNormal;
    public TransPosRot cameraPoseRootNormal;
    public TransPosRot cameraPoseCameraPropNormal;
}
