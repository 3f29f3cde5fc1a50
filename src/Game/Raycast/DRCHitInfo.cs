/// <summary>Where a cast hit something, and what.</summary>
public sealed class DRCHitInfo
{
    static readonly DRCHitInfo nothing = new();

    public SceneObject? hitObject;
    public Renderer? hitObjectRenderer;
    public Transform? shapeTransform;
    public Vector3 hitPoint;

    /// <summary>Points away from the front of what was hit; its length is 1.</summary>
    public Vector3 hitNormal;

    /// <summary>The largest float if there is no hit.</summary>
    public float hitDistance = float.MaxValue;

    /// <summary>The weight of each corner of the triangle at the point.</summary>
    public Vector3 barycentricCoordinate;

    /// <summary>Zero if the mesh has none.</summary>
    public Vector2 textureCoordinates;

    public int triangleIndex;
    public int drcTag;

    /// <summary>Empty if the tag has no name.</summary>
    public string drcTagName = "";

    public ObjectType hitObjectType;

    /// <summary>Null if a collider was hit.</summary>
    public DRCM? drcmObject;

    public DRCHitInfo() { }

    public DRCHitInfo(
        SceneObject? hitObject,
        Renderer? hitObjectRenderer,
        Transform? shapeTransform,
        Vector3 hitPoint,
        Vector3 hitNormal,
        float hitDistance,
        Vector3 barycentricCoordinate,
        Vector2 textureCoordinates,
        int triangleIndex,
        int drcTag,
        string drcTagName,
        ObjectType hitObjectType,
        DRCM? drcmObject
    )
    {
        this.hitObject = hitObject;
        this.hitObjectRenderer = hitObjectRenderer;
        this.shapeTransform = shapeTransform;
        this.hitPoint = hitPoint;
        this.hitNormal = hitNormal;
        this.hitDistance = hitDistance;
        this.barycentricCoordinate = barycentricCoordinate;
        this.textureCoordinates = textureCoordinates;
        this.triangleIndex = triangleIndex;
        this.drcTag = drcTag;
        this.drcTagName = drcTagName;
        this.hitObjectType = hitObjectType;
        this.drcmObject = drcmObject;
    }

    public DRCHitInfo CopyTo() => (DRCHitInfo)MemberwiseClone();

    public void CopyTo(DRCHitInfo _info)
    {
        _info.hitObject = hitObject;
        _info.hitObjectRenderer = hitObjectRenderer;
        _info.shapeTransform = shapeTransform;
        _info.hitPoint = hitPoint;
        _info.hitNormal = hitNormal;
        _info.hitDistance = hitDistance;
        _info.barycentricCoordinate = barycentricCoordinate;
        _info.textureCoordinates = textureCoordinates;
        _info.triangleIndex = triangleIndex;
        _info.drcTag = drcTag;
        _info.drcTagName = drcTagName;
        _info.hitObjectType = hitObjectType;
        _info.drcmObject = drcmObject;
    }

    /// <summary>Resets the record to no hit.</summary>
    public void Clear() => nothing.CopyTo(this);
}
