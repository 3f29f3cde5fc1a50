namespace Vaskel;

partial class PhysicsWorld
{
    readonly List<TriggerTouches> triggerTouches = [];
    readonly List<CollisionTouches> collisionTouches = [];
    readonly List<Collider> own = [];

    /// <summary>Begins or ends to tell a script of what its colliders touch.</summary>
    public void Listen(ScriptComponent script, bool runs)
    {
        if (!runs)
        {
            triggerTouches.RemoveAll(touches => touches.Script == script);
            collisionTouches.RemoveAll(touches => touches.Script == script);
            return;
        }
        if ((script.type.Callbacks & CallbackKinds.Triggers) != 0)
            triggerTouches.Add(new TriggerTouches(script, this));
        if ((script.type.Callbacks & CallbackKinds.Collisions) != 0)
            collisionTouches.Add(new CollisionTouches(script, this));
    }

    /// <summary>The colliders that count as an object's: those of its body, or else its own. Good until the next call.</summary>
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
        // Scripts come and go while they are told.
        for (var i = 0; i < triggerTouches.Count; i++)
            triggerTouches[i].Update();
        for (var i = 0; i < collisionTouches.Count; i++)
            collisionTouches[i].Update();
    }
}
