namespace Vaskel;

partial class PhysicsWorld
{
    // Scripts may come and go during the calls; one that has gone leaves a gap until all have been called.
    readonly List<TouchList?> touchLists = [];
    readonly List<Collider> own = [];

    /// <summary>Starts or stops telling a script what its colliders touch.</summary>
    public void Listen(ScriptComponent script, bool runs)
    {
        if (!runs)
        {
            for (var i = 0; i < touchLists.Count; i++)
            {
                if (touchLists[i]?.Script == script)
                    touchLists[i] = null;
            }
            return;
        }
        if ((script.type.Callbacks & CallbackKinds.Triggers) != 0)
            touchLists.Add(new TriggerTouches(script, this));
        if ((script.type.Callbacks & CallbackKinds.Collisions) != 0)
            touchLists.Add(new CollisionTouches(script, this));
    }

    /// <summary>An object's colliders: those of its body, or else its own. Valid until the next call.</summary>
    public List<Collider> CollidersOf(SceneObject item)
    {
        own.Clear();
        var body = item.Get<RigidBody>();
        if (body == null)
            item.CollectOwn(own);
        else
            item.CollectBelow(own);
        for (var i = own.Count - 1; i >= 0; i--)
        {
            if (own[i].item < 0 || (body != null && own[i].Body != body))
                own.RemoveAt(i);
        }
        return own;
    }

    public BoundsTree.Area Near(in Bounds box) => tree.Within(box);

    public Collider At(int item) => items[item];

    void TellOfTouches()
    {
        for (var i = 0; i < touchLists.Count; i++)
            touchLists[i]?.Update();
        touchLists.RemoveAll(static list => list == null);
    }
}
