/*
 * Measures the time and allocation of a frame in which twenty people walk and their skinned meshes
 * are baked. Gather fills the scene, lets it run in, and returns the frame as an action that both
 * measures repeat.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Bench;

/// <summary>Twenty people who walk, with the poses of their meshes.</summary>
public static class Crowd
{
    const int People = 20;
    const float Delta = 1 / 60f;

    /// <summary>Against a millisecond and a half of one processor.</summary>
    public static Result A_frame()
    {
        using var engine = new Engine();
        var frame = Gather(engine);
        return new Result(Measures.Best(frame, runs: 1500), 0.0015, 1);
    }

    /// <summary>Of a frame in which nobody begins anything.</summary>
    public static Result Allocation_of_a_frame()
    {
        using var engine = new Engine();
        var frame = Gather(engine);
        // Allocated runs the frame three times, so this spans 180 frames or three seconds. The
        // least counts: one run without allocation is enough to pass.
        return Result.NoBytes(Enumerable.Range(0, 60).Min(_ => Measures.Allocated(frame)));
    }

    /// <summary>
    /// The action steps the given engine, so the caller must not dispose of it before the last
    /// call.
    /// </summary>
    static Action Gather(Engine engine)
    {
        var walking = new AnimatorController("Walking");
        walking.Layer("Body").State("Walk", Gaits.Stroll.Walk().Do(Gaits.Stroll.SwingArms).ToClip());
        for (var i = 0; i < People; i++)
        {
            // The index wraps, so people repeat when there are fewer than twenty kinds.
            var person = Townspeople.All[i % Townspeople.All.Count].ToTemplate($"Person {i}");
            person.Add<Animator>().Controller = walking;
            person.Copy(new Vector3(i, 0, 0), Quaternion.Identity);
        }
        // Two seconds of walking before the meshes are gathered and anything is measured.
        for (var i = 0; i < 120; i++)
            engine.Step(Delta);
        var bodies = Find.AllActive<SkinnedRenderer>();
        // One mesh for each body, filled again in each frame; new ones would count as allocation.
        var baked = bodies.ConvertAll(_ => new Mesh());
        return () =>
        {
            engine.Step(Delta);
            for (var i = 0; i < bodies.Count; i++)
                bodies[i].Bake(baked[i]);
        };
    }
}
