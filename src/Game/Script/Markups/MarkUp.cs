/// <summary>A named place in a level that characters, paths and scripts refer to.</summary>
public sealed class MarkUp : ScriptComponent
{
    /// <summary>The numbers of the bits of <see cref="MarkUpType"/>.</summary>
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
    public SceneObject? parentObject; // what gives the cover
    public bool persistent; // outlives scenarios
    public bool proxy; // doesn't register itself

    /// <summary>What stands for it in the level: itself, or what it spawned last.</summary>
    [NotAuthored]
    public SceneObject? markupObject;

    /// <summary>The scenario's record that it was made for.</summary>
    [NotAuthored]
    public SMk_Base? smkOwner;

    /// <summary>Who has claimed it.</summary>
    public readonly List<MarkUpOwner> markupOwners = [];

    /// <summary>Whether it could be used when it was last looked at.</summary>
    public bool validated { get; private set; }

    /// <summary>Why it was looked at, for developers.</summary>
    public string reevaluateReason { get; private set; } = "";

    public bool HasMarkupID(MarkUpID maskid) => IsAny((MarkUpType)(1 << (int)maskid));

    public bool IsAny(MarkUpType types) => (markupTypeMask & types) != 0;

    public bool IsOwnedBy(MarkUpOwner? owner) => owner != null && markupOwners.Contains(owner);

    /// <summary>Whether it can be used now.</summary>
    public bool ValidateMarkUp() =>
        (!IsAny(MarkUpType.CoverPoint) || Running)
        && (!IsAny(AnyCover) || markupOwners.Count == 0)
        && (!IsAny(MarkUpType.CoverPointPhysics) || IsLevelWithParent())
        && (!IsAny(OnTheGround) || IsOnNavigationMesh());

    /// <summary>Looks at it again. True if that has changed anything.</summary>
    public bool ReEvaluateMarkUp(string reason)
    {
        reevaluateReason = reason;
        return validated != (validated = ValidateMarkUp());
    }

    /// <summary>For developers: where it is, and whether it can be used.</summary>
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

    /// <summary>Puts it on what lies below, up to 40 metres. False if nothing does.</summary>
    /// <param name="lift">Looks from a metre above, for one that has sunk in.</param>
    public bool DropMarkupToFloor(bool lift)
    {
        var below = new List<RayHit>();
        var from = Transform.Position + (lift ? Vector3.UnitY : Vector3.Zero);
        if (Physics.RayCastAll(from, -Vector3.UnitY, below, length: 40, mask: 1) == 0)
            return false;
        Transform.Position = below.MinBy(hit => (hit.Collider.SceneObject == SceneObject, hit.Distance)).Point;
        return true;
    }

    /// <summary>Makes it one of another object's, and names it after that.</summary>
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
