using System.Collections;

/// <summary>Keeps its object on a point of a mesh that follows bones, like an arrow in a moving target.</summary>
public sealed class DRCSticker : ScriptComponent
{
    public StickerOrientation lookDir;

    /// <summary>Seconds after which the object is destroyed; 0 keeps it.</summary>
    public float destroyAfter;

    public DRCMesh? DRCMeshObject;
    public Vector3 barycentricCoordinate;
    public int triangleIndex;
    public Vector3 lookDirection = Vector3.UnitY;

    public enum StickerOrientation
    {
        /// <summary>Into the surface.</summary>
        triangleNormal = 0,

        /// <summary>Along the look direction.</summary>
        customOrientation = 1,
    }

    /// <summary>Places the object on a point at once, facing the look direction.</summary>
    public void Load(DRCMesh DRCMeshObject, int triangleIndex, Vector3 barycentricCoordinate)
    {
        this.DRCMeshObject = DRCMeshObject;
        this.triangleIndex = triangleIndex;
        this.barycentricCoordinate = barycentricCoordinate;
        if (FindPlace(out var face))
            Transform.SetPose(face.point, Rotation.Looking(lookDirection));
    }

    public void Load(DRCMesh DRCMeshObject, int triangleIndex, Vector3 barycentricCoordinate, Vector3 lookDirection)
    {
        this.lookDirection = lookDirection;
        Load(DRCMeshObject, triangleIndex, barycentricCoordinate);
    }

    public IEnumerator DestroyAfter()
    {
        yield return Wait.Seconds(destroyAfter);
        SceneObject.Destroy();
    }

    protected override void OnStart()
    {
        if (destroyAfter > 0)
            StartCoroutine(DestroyAfter());
    }

    // In the late frame, to follow this frame's animation rather than the last one's.
    protected override void OnLateFrame()
    {
        if (FindPlace(out var face))
            Transform.SetPose(
                face.point,
                Rotation.Looking(lookDir == StickerOrientation.triangleNormal ? -face.normal : lookDirection)
            );
    }

    bool FindPlace(out DRCFace face)
    {
        face = default;
        return DRCMeshObject.Alive()
            && DRCMeshObject.GetPointOnSkinnedMesh(triangleIndex, barycentricCoordinate, out face);
    }
}
