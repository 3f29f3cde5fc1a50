/*
 * Checks three everyday actions for allocation: a round trip through an object pool, a broadcast
 * to listeners, and two frames with touches. Each measure builds its engine and objects first and
 * passes the repeated part alone to Measures.Allocated, which warms it up before it counts.
 */
using Ulvar;

namespace Vaskel.Bench;

/// <summary>What the game does in most frames must allocate nothing.</summary>
public static class Framework
{
    /// <summary>
    /// Gives the pool callbacks to call. They are empty, so the bytes counted are not theirs.
    /// </summary>
    sealed class Hooks : ScriptComponent, IPoolRecycleable
    {
        public void PoolObject_Warmup() { }

        public void PoolObject_Start() { }

        public void PoolObject_OnDestroy() { }
    }

    public static Result Allocation_of_taking_from_a_pool_and_returning()
    {
        using var engine = new Engine();
        var template = new SceneObject("Bullet", engine.Scenes.Templates);
        template.Add<PoolObject>();
        template.Add<Hooks>();
        var parent = new SceneObject("Rifle").Transform;
        var pools = ObjectPoolManager.Instance;
        // What is taken goes back at once, so after the two warm-up runs there is an object for
        // the counted run to reuse.
        var bytes = Measures.Allocated(() => pools.Destroy(pools.Instantiate(template, parent)));
        return Result.NoBytes(bytes);
    }

    public static Result Allocation_of_broadcasting_an_event()
    {
        using var engine = new Engine();
        var heard = 0;
        // The delegates and what they capture are made here, outside the measured part.
        EventManager.AddListener("Shot", (_, _) => heard++);
        EventManager.AddListener("Shot", (_, _) => heard++);
        return Result.NoBytes(Measures.Allocated(() => EventManager.BroadcastEvent("Shot")));
    }

    public static Result Allocation_of_a_frame_of_touch_input()
    {
        using var engine = new Engine();
        var player = engine.Add(new InputSource());
        InputManager.UseTouches = true;
        // Finger 0 stays down through all runs, while finger 1 comes and goes in each.
        player.BeginTouch(0, default);
        var step = 0;
        var bytes = Measures.Allocated(() =>
        {
            // The step between beginning and end puts them into different frames. The counter
            // moves finger 0 by one in each run after the first, so there is movement to process.
            player.BeginTouch(1, new(step, 0));
            player.MoveTouch(0, new(step++, 0));
            engine.Step();
            InputManager.LogUsedFingerID(0);
            player.EndTouch(1, new(step, 0));
            engine.Step();
            _ = InputManager.TouchPosition(0) + InputManager.TouchVelocity(1);
        });
        return Result.NoBytes(bytes);
    }
}
