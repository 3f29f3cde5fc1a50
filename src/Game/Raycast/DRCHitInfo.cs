/// <summary>Where a cast hit something, and what.</summary>
public sealed class DRCHitInfo
{
    static readonly DRCHitInfo nothing = new();

    public SceneObject? hitObject;
    public Renderer? hitObjectRenderer;
    public Transform? shapeTransform;
    public Vector3 hitPoint;

    /// <summary>Away from the front of what was hit, with length one.</summary>
    public Vector3 hitNormal;

    /// <summary>The largest float while the record holds no hit.</summary>
    public float hitDistance = float.MaxValue;

    /// <summary>How much each corner of the triangle counts at the point.</summary>
    public Vector3 barycentricCoordinate;

    /// <summary>Zero for a mesh without any.</summary>
    public Vector2 textureCoordinates;

    public int triangleIndex;
    public int drcTag;

    /// <summary>Empty when the tag has no name.</summary>
    public string drcTagName = "";

    public ObjectType hitObjectType;

    /// <summary>None when a collider was hit.</summary>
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

    /// <summary>Makes it a record without a hit again.</summary>
    public void Clear() => nothing.CopyTo(this);
}
