using Ulvar;
using Vaskel.Content;
using Node = Vaskel.Content.GraphBuilder.Node;

namespace Vaskel.Tests.Graphs;

/// <summary>An engine with a graph to build, whose paths tell where they have been by the events that they broadcast.</summary>
public abstract class GraphTest : IDisposable
{
    protected const float Frame = 0.02f;

    readonly Engine engine = new();
    readonly HashSet<string> listenedTo = [];

    protected GraphTest()
    {
        UIManager.Create();
        UIManager.SetTimeSystem(scaled: false);
    }

    private protected HeardLog Errors { get; } = new(LogKind.Warning);

    protected GraphBuilder Graph { get; } = new();

    /// <summary>The events so far, one behind the other.</summary>
    protected string Heard { get; set; } = "";

    /// <summary>The beginning of a path that runs once.</summary>
    protected Node Start() => Graph.Add<GraphNodeEventOnEnable>();

    protected Node EachFrame() => Graph.Add<GraphNodeEventUpdate>();

    protected Node Wait(float seconds) => Graph.Add<GraphNodeFlowYield>(("TM", seconds));

    protected Node Say(string word)
    {
        Listen(word);
        return Graph.Add<GraphNodeEventBroadcast>(("EV", word));
    }

    /// <summary>Says the digit that an output gives.</summary>
    protected Node Say(GraphBuilder.Output digit)
    {
        Listen([.. "0123456789".Select(static digit => $"{digit}")]);
        return Graph.Add<GraphNodeEventBroadcast>(("EV", digit));
    }

    protected void Listen(params string[] words)
    {
        foreach (var word in words.Where(listenedTo.Add))
            EventManager.AddListener(word, (_, _) => Heard += word);
    }

    protected GraphController Run(int frames = 1)
    {
        var controller = Graph.AddTo(new SceneObject("Owner"));
        Step(frames);
        return controller;
    }

    protected void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            engine.Step(Frame);
    }

    public void Dispose()
    {
        engine.Dispose();
        Errors.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(Errors);
    }
}
