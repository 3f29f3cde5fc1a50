using System.Collections;

namespace Vaskel.Bench;

/// <summary>What components and their objects cost, against the bare work that they stand for.</summary>
public static class Objects
{
    const int Many = 10_000;

    class Idle : ScriptComponent
    {
        public int number = 1;
        public float weight = 2;
        public string? label = "idle";
        public Idle? next;
    }

    sealed class Busy : ScriptComponent
    {
        public int count;

        protected override void OnFrame() => count++;
    }

    abstract class Plain
    {
        public abstract void Frame();
    }

    sealed class PlainBusy : Plain
    {
        public int count;

        public override void Frame() => count++;
    }

    sealed class Patient : ScriptComponent
    {
        public int count;

        public IEnumerator Count()
        {
            while (true)
            {
                count++;
                yield return null;
            }
        }
    }

    public static Result Frame_with_10000_idle_components()
    {
        using var engine = new Engine();
        new SceneObject("Busy").Add<Busy>();
        var without = Frames(engine);
        for (var i = 0; i < Many; i++)
            new SceneObject("Idle").Add<Idle>();
        return new Result(Frames(engine), without, Limit: 1.2);
    }

    public static Result Frame_callbacks_of_10000_components()
    {
        using var engine = new Engine();
        var plain = new Plain[Many];
        for (var i = 0; i < Many; i++)
        {
            new SceneObject("Busy").Add<Busy>();
            plain[i] = new PlainBusy();
        }
        return new Result(Frames(engine), Rounds(() => RunAll(plain)), Limit: 1.5);
    }

    public static Result Routines_of_5000_components()
    {
        using var engine = new Engine();
        var bare = new IEnumerator[Many / 2];
        for (var i = 0; i < bare.Length; i++)
        {
            var host = new SceneObject("Patient").Add<Patient>();
            host.StartCoroutine(host.Count());
            bare[i] = host.Count();
        }
        return new Result(Frames(engine), Rounds(() => AdvanceAll(bare)), Limit: 3);
    }

    /// <summary>In bytes; one for nothing, as no ratio to nothing can be told.</summary>
    public static Result Allocation_of_a_steady_frame()
    {
        using var engine = new Engine();
        for (var i = 0; i < 100; i++)
        {
            var host = new SceneObject("Patient").Add<Patient>();
            host.StartCoroutine(host.Count());
            host.SceneObject.Add<Busy>();
        }
        return new Result(1 + Measures.Allocated(() => engine.Step()), 1, Limit: 1);
    }

    public static Result Copying_a_template_of_50_objects_and_150_components()
    {
        using var engine = new Engine();
        var parts = new SceneObject[50];
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i] = new SceneObject("Part", engine.Scenes.Templates);
            if (i > 0)
                parts[i].Transform.Parent = parts[(i - 1) / 4].Transform;
            var first = parts[i].Add<Idle>();
            first.next = parts[i].Add<Idle>();
            first.next.next = parts[i / 2].Add<Idle>();
        }
        return new Result(
            Measures.Best(() => parts[0].Copy(), runs: 500),
            Measures.Best(ConstructAll, runs: 500),
            Limit: 4
        );
    }

    static void ConstructAll()
    {
        for (var i = 0; i < 50; i++)
        {
            _ = new SceneObject("Part", Engine.Current.Scenes.Templates);
            for (var k = 0; k < 3; k++)
                _ = new Idle();
        }
    }

    static double Frames(Engine engine) => Rounds(() => engine.Step());

    /// <summary>One round is too short for the clock, and the first thousands run before the compiler is done.</summary>
    static double Rounds(Action round) =>
        Measures.Best(
            () =>
            {
                for (var i = 0; i < 20; i++)
                    round();
            },
            runs: 200
        );

    static void RunAll(Plain[] all)
    {
        foreach (var item in all)
            item.Frame();
    }

    static void AdvanceAll(IEnumerator[] all)
    {
        foreach (var item in all)
            item.MoveNext();
    }
}
