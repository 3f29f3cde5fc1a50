/// <summary>A named place in a level, which characters, paths and scripts refer to.</summary>
public sealed class MarkUp : ScriptComponent
{
    /// <summary>The bit numbers of <see cref="MarkUpType"/>.</summary>
    public enum MarkUpID
    {
        CoverPoint = 0,
        CoverPointPhysics = 1,
        WayPoint = 2,
        Path = 4,
    }

    [Flags]
    public enum MarkUpType
    {
        CoverPoint = 1,

        /// <summary>Cover behind something that can be knocked over.</summary>
        CoverPointPhysics = 2,
        WayPoint = 4,
        Path = 16,
    }

    public const string NavMeshUpdate = "NavMeshUpdate";

    const float Nearby = 1; // metres
    const MarkUpType OnTheGround = MarkUpType.CoverPointPhysics | MarkUpType.WayPoint;
    const MarkUpType AnyCover = MarkUpType.CoverPoint | MarkUpType.CoverPointPhysics;

    public MarkUpType markupTypeMask;
    public SceneObject? parentObject; // the object that provides the cover
    public bool persistent; // kept when the scenario ends
    public bool proxy; // doesn't register itself

    /// <summary>The object that represents the marker in the level: itself, or what it spawned last.</summary>
    [NotAuthored]
    public SceneObject? markupObject;

    /// <summary>The scenario's record for this marker.</summary>
    [NotAuthored]
    public SMk_Base? smkOwner;

    /// <summary>The characters that have claimed the marker.</summary>
    public readonly List<MarkUpOwner> markupOwners = [];

    /// <summary>Whether the marker could be used when it was last checked.</summary>
    public bool validated { get; private set; }

    /// <summary>For developers: why it was last checked.</summary>
    public string reevaluateReason { get; private set; } = "";

    public bool HasMarkupID(MarkUpID maskid) => IsAny((MarkUpType)(1 << (int)maskid));

    public bool IsAny(MarkUpType types) => (markupTypeMask & types) != 0;

    public bool IsOwnedBy(MarkUpOwner? owner) => owner != null && markupOwners.Contains(owner);

    /// <summary>Whether the marker can be used now.</summary>
    public bool ValidateMarkUp() =>
        (!IsAny(MarkUpType.CoverPoint) || Running)
        && (!IsAny(AnyCover) || markupOwners.Count == 0)
        && (!IsAny(MarkUpType.CoverPointPhysics) || IsLevelWithParent())
        && (!IsAny(OnTheGround) || IsOnNavigationMesh());

    /// <summary>Checks the marker again. Returns whether anything has changed.</summary>
    public bool ReEvaluateMarkUp(string reason)
    {
        reevaluateReason = reason;
        return validated != (validated = ValidateMarkUp());
    }

    /// <summary>For developers: where the marker is, and whether it can be used.</summary>
    public string GetMarkupScenarioOutput()
    {
        var state =
            validated ? "usable"
            : !Running ? "switched off"
            : markupOwners.Count > 0 ? $"taken by {markupOwners[0].Name}"
            : "out of place";
        return $"ID {Name} Pos {Transform.Position:0.0} Mask {markupTypeMask}, {state} ({reevaluateReason})";
    }

    public bool IsReachableFrom(NavigationPoint from) =>
        from.Exists
        && Navigation.Mesh is { } mesh
        && mesh.Nearest(Transform.Position) is { Exists: true } to
        && mesh.IsPathPossible(from.Node, to.Node);

    /// <summary>Places the marker on what lies below, up to 40 metres down. False if there is nothing.</summary>
    /// <param name="lift">Whether to search from a metre higher, for a marker that has sunk into the ground.</param>
    public bool DropMarkupToFloor(bool lift)
    {
        var below = new List<RayHit>();
        var from = Transform.Position + (lift ? Vector3.UnitY : Vector3.Zero);
        if (Physics.RayCastAll(from, -Vector3.UnitY, below, length: 40, mask: 1) == 0)
            return false;
        Transform.Position = below.MinBy(hit => (hit.Collider.SceneObject == SceneObject, hit.Distance)).Point;
        return true;
    }

    /// <summary>Assigns the marker to an object, and names it after that.</summary>
    public void SetParentGameObject(SceneObject _parent)
    {
        parentObject = _parent;
        SceneObject.Name = $"{_parent.Name}_{Name}".Replace(" (MarkUp)", "");
    }

    protected override void OnStart()
    {
        if (!proxy)
            MarkUpManager.Instance?.RegisterMarkup(this);
        var receiver = SceneObject.GetOrAdd<MessageReceiverBase>();
        if (IsAny(AnyCover | OnTheGround))
            MarkUpMessager.RegisterMessageInterest(NavMeshUpdate, receiver);
        if (IsAny(MarkUpType.CoverPoint))
            receiver.RegisterReceiveMessageDelegate(NavMeshUpdate, () => ReEvaluateMarkUp(NavMeshUpdate));
    }

    bool IsLevelWithParent() =>
        parentObject.Alive() && MathF.Abs(Transform.Position.Y - parentObject.Transform.Position.Y) < Nearby;

    bool IsOnNavigationMesh() =>
        Navigation.Mesh?.Nearest(Transform.Position) is { Exists: true } nearest
        && Bearing.Distance(nearest.Position, Transform.Position) < Nearby;
}
