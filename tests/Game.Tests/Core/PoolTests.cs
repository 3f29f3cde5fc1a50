/*
 * Checks how the pool manager makes, lends, takes back and forgets copies of a template. The
 * constructor builds a template whose pool may hold 3 copies and warms up 2, with a child that
 * writes the pool's calls to a static list. The tests then take copies with Instantiate, return
 * them with Destroy or kill them with DestroyNow, and compare the busy count and the identity of
 * what they get next. One more test covers the separate pool of linked list nodes.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public sealed class PoolTests : IDisposable
{
    /// <summary>
    /// Initialisers run from top to bottom, so the engine exists before the manager is asked for.
    /// </summary>
    readonly Engine engine = new();
    readonly SceneObject template;
    readonly ObjectPoolManager pools = ObjectPoolManager.Instance;

    public PoolTests()
    {
        template = new SceneObject("Bullet", engine.Scenes.Templates);
        template.Add<PoolObject>().maxInstances = 3;
        template.Get<PoolObject>()!.maxWarmUpInstances = 2;
        // The hooks sit on a child, so they are heard only if the pool calls the whole tree below
        // a copy and not just its root.
        var part = new SceneObject("Part", engine.Scenes.Templates);
        part.Transform.Parent = template.Transform;
        part.Add<Hooks>();
        // The list is static and outlives a test, so it is emptied before each one.
        Hooks.heard.Clear();
    }

    public void Dispose() => engine.Dispose();

    sealed class Hooks : ScriptComponent, IPoolRecycleable
    {
        public static readonly List<string> heard = [];

        public void PoolObject_Warmup() => heard.Add("warm-up");

        public void PoolObject_Start() => heard.Add($"start {Running}");

        public void PoolObject_OnDestroy() => heard.Add($"end {Running}");
    }

    static string Holder(SceneObject instance) => instance.Transform.Parent!.Name;

    [Fact]
    public void A_warm_up_leaves_free_copies_that_the_next_takers_get()
    {
        var cold = new SceneObject("Cold", engine.Scenes.Templates);
        // With nothing to warm up, no pool is made for this template, hence the null below.
        cold.Add<PoolObject>().maxWarmUpInstances = 0;
        pools.WarmUpObjectPools();

        Assert.Null(pools.TryGetPool(cold));
        var ready = pools.PoolInstances(template)!;
        Assert.Equal([0, 1], ready.Select(copy => copy.PoolID));
        Assert.All(ready, copy => Assert.True(copy.IsAvailable && !copy.SceneObject.Active));
        Assert.All(ready, copy => Assert.Equal($"Bullet(Clone){copy.SceneObject.InstanceId}", copy.Name));
        Assert.Equal("[0] Partition : WarmUpPool", Holder(ready[0].SceneObject));
        // Both copies are warmed up before either is put away, and neither is running when it is
        // put away.
        Assert.Equal(["warm-up", "warm-up", "end False", "end False"], Hooks.heard);
        Assert.False(pools.IsPoolBusy(template));

        Hooks.heard.Clear();
        var first = pools.Instantiate(template, new(1, 2, 3), Quaternion.Identity)!;
        Assert.Same(ready[0].SceneObject, first);
        Assert.Equal(new Vector3(1, 2, 3), first.Transform.LocalPosition);
        Assert.True(first.Active && pools.IsPoolBusy(template));
        Assert.Equal(["start True"], Hooks.heard);

        pools.WarmUpObjectPools();
        Assert.Null(pools.TryGetPool(first)); // a copy is no template
    }

    [Fact]
    public void A_pool_gives_no_more_than_it_may_hold_and_gives_again_what_came_back()
    {
        var taken = Enumerable.Range(0, 3).Select(_ => pools.Instantiate(template)!).ToArray();
        // All 3 places are taken and none has come back, so the fourth request gets null instead
        // of a copy.
        Assert.Null(pools.Instantiate(template));

        var shelf = new SceneObject("Shelf");
        // The second argument is the parent that the returned copy is hung under. The later call
        // without one still answers true but leaves the copy on the shelf.
        Assert.True(pools.Destroy(taken[1], shelf.Transform));
        Assert.Equal("Shelf", Holder(taken[1]));
        Assert.True(pools.Destroy(taken[1])); // a second time changes nothing
        Assert.Equal("Shelf", Holder(taken[1]));
        Assert.Equal(2, pools.GetPool(template).BusyCount());

        var again = pools.InstantiateDisabled(template)!;
        // The other two are still out, so the returned copy is the only one that can be given, and
        // this call leaves it inactive.
        Assert.Same(taken[1], again);
        Assert.False(again.Active);
    }

    [Fact]
    public void A_pool_that_is_warmed_up_while_a_copy_is_out_stays_busy()
    {
        pools.Instantiate(template);

        pools.WarmUpPool(template.Get<PoolObject>()!);

        Assert.Equal(1, pools.GetPool(template).BusyCount());
    }

    [Fact]
    public void Copies_that_somebody_destroyed_make_room_for_others()
    {
        pools.WarmUpPool(template.Get<PoolObject>()!);
        // The loop runs over an array of its own, so it doesn't depend on the pool's list staying
        // unchanged while copies die.
        foreach (var copy in pools.PoolInstances(template)!.ToArray())
            copy.SceneObject.DestroyNow(); // these never woke
        // If the two dead copies still took up places, only one of these three requests could
        // succeed.
        var taken = Enumerable.Range(0, 3).Select(_ => pools.Instantiate(template)!).ToArray();
        Assert.All(taken, copy => Assert.True(copy.Alive()));

        taken[0].DestroyNow();
        Assert.Equal(2, pools.GetPool(template).BusyCount());
        Assert.True(pools.Instantiate(template).Alive());
    }

    [Fact]
    public void A_copy_that_was_taken_and_destroyed_before_it_woke_is_not_in_use()
    {
        // An inactive copy has not woken, so the pool must notice its death without word from the
        // copy itself.
        pools.InstantiateDisabled(template)!.DestroyNow();
        Assert.False(pools.IsPoolBusy(template));
        Assert.Empty(pools.PoolInstances(template)!);

        pools.InstantiateDisabled(template);
        pools.Instantiate(template);
        // Two copies are out when the pool is emptied but kept. After one more is taken, the count
        // must be 1, not 3, even once a frame has passed.
        pools.EmptyPool(template, remove: false);
        pools.Instantiate(template);
        engine.Step();
        Assert.Equal(1, pools.GetPool(template).BusyCount());
    }

    [Fact]
    public void Copies_that_are_made_in_another_way_are_pooled_alike()
    {
        // The object has no PoolObject of its own, so the pool has to recognise it by having made
        // it.
        var made = new SceneObject("Made"); // it says nothing of pools
        pools.GetPool(template).SetInstantiateDelegate(() => made);
        Assert.Same(made, pools.Instantiate(template));
        Assert.True(pools.Destroy(made));
        Assert.Same(made, pools.Instantiate(template));

        // The only copy is out, so the pool has to ask the delegate, and its null is passed on to
        // the caller.
        pools.GetPool(template).SetInstantiateDelegate(static () => null);
        Assert.Null(pools.Instantiate(template));
    }

    [Fact]
    public void Released_copies_belong_to_no_pool()
    {
        var old = pools.Instantiate(template)!;
        pools.ReleaseAllPools();
        Assert.Null(pools.TryGetPool(template));
        // Asking again builds a new pool, which must not hand out a copy of the released one.
        Assert.NotSame(old, pools.Instantiate(template));

        Assert.False(pools.Destroy(old));
        Assert.False(pools.Destroy(null));
        engine.Step();
        Assert.False(old.Alive());
    }

    [Fact]
    public void Spare_list_nodes_are_used_again_until_a_scene_is_ready()
    {
        var list = new LinkedList<int>();
        var node = list.AddLast(1);
        // Push takes the node out of its list first, since a LinkedListNode can belong to one list
        // at a time. Pop then puts the new value in it.
        LinkedListPool<int>.Push(node);
        Assert.Empty(list);
        Assert.Same(node, LinkedListPool<int>.Pop(5));
        Assert.Equal(5, node.Value);

        LinkedListPool<int>.Push(node);
        // The event empties the store of spare nodes, so the next Pop has to make a node.
        EventManager.BroadcastEvent("OnSceneReady");
        Assert.NotSame(node, LinkedListPool<int>.Pop(5));
    }
}
