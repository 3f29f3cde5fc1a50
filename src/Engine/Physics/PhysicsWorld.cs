using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>All colliders and bodies of a running engine.</summary>
sealed partial class PhysicsWorld : EngineSystem
{
    // Moving colliders degrade the tree. Rebuilding it costs about as much as this many small changes.
    const int ChangesBetweenBuilds = 32;

    readonly List<Collider> colliders = [];
    readonly List<Collider> changed = [];
    readonly List<Collider> items = [];
    readonly List<Bounds> boxes = [];
    readonly BoundsTree tree = new();
    int changesLeft;
    Simulation? simulation;

    /// <summary>Created when the first body or solid collider needs it.</summary>
    public Simulation Simulation => simulation ??= new Simulation(this);

    public void Add(Collider collider)
    {
        colliders.Add(collider);
        changesLeft = 0;
        Simulation.Follow(collider);
    }

    public void Remove(Collider collider)
    {
        colliders.RemoveAt(colliders.LastIndexOf(collider)); // when a level is unloaded, the newest go first
        collider.item = -1;
        changesLeft = 0;
        Simulation.Follow(collider);
    }

    /// <summary>Notes that a collider has changed or moved.</summary>
    public void Report(Collider collider)
    {
        collider.reported = true;
        changed.Add(collider);
    }

    protected internal override void OnFixedStep()
    {
        Refresh();
        simulation?.Step(Time.FixedStep);
        TellOfTouches();
    }

    protected internal override void OnAnimate() => simulation?.Draw(Time.ShareOfFixedStep);

    protected internal override void OnEnd() => simulation?.Dispose();

    void Refresh()
    {
        if (changed.Count > 0)
            FollowChanges();
        if (changesLeft <= 0)
            BuildTree();
    }

    void FollowChanges()
    {
        changesLeft--;
        foreach (var collider in changed)
        {
            collider.reported = false;
            Simulation.Follow(collider);
            if (collider.Refresh() != collider.item >= 0)
                changesLeft = 0;
            else if (collider.item >= 0)
                tree.Move(collider.item, collider.Extent);
        }
        changed.Clear();
        if (changesLeft > 0)
            tree.Refit();
    }

    void BuildTree()
    {
        items.Clear();
        boxes.Clear();
        foreach (var collider in colliders)
        {
            collider.item = -1;
            if (!collider.Refresh())
                continue;
            collider.item = items.Count;
            items.Add(collider);
            boxes.Add(collider.Extent);
        }
        tree.Build(CollectionsMarshal.AsSpan(boxes));
        changesLeft = ChangesBetweenBuilds;
    }
}
