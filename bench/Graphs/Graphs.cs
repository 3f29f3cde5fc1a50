/*
 * Measures what a hundred waiting screen graphs cost in an engine step, in time and in bytes.
 * Start builds the panels with their graphs for both.
 */
using Ulvar;
using Vaskel.Content;

namespace Vaskel.Bench;

public static class Graphs
{
    public static Result A_hundred_graphs_that_wait()
    {
        using var engine = Start();
        // The mean of 100 steps, at its best, against 0.05 ms.
        return new Result(Measures.Best(() => engine.Step(), repeats: 100), 0.05e-3, 1);
    }

    public static Result Waiting_graphs_allocate_nothing()
    {
        using var engine = Start();
        return Result.NoBytes(Measures.Allocated(() => engine.Step()));
    }

    static Engine Start()
    {
        var engine = new Engine();
        UIManager.Create();
        for (var i = 0; i < 100; i++)
        {
            var panel = new SceneObject("Panel").Add<UIStackPanel>();
            ScreenGraphs.Stagger(panel.SceneObject, "Shown", panel);
        }
        // Lets the graphs get going, so that their first steps aren't measured.
        for (var i = 0; i < 5; i++)
            engine.Step();
        return engine;
    }
}
