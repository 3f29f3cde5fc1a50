using System.Collections;

/// <summary>One object's queues of routines, by name. The routines in a queue run one after another.</summary>
public sealed class EngineWorkScheduler : ScriptComponent
{
    readonly Dictionary<string, Queue<IEnumerator>> queues = [];

    public void ScheduleWorkItem(string name, IEnumerator task)
    {
        if (!queues.TryGetValue(name, out var queue))
        {
            queues[name] = queue = [];
            if (StartCoroutine(ProcessQueue(name)).Finished)
                queues.Remove(name); // an inactive object can't start routines, so nothing would empty this queue
        }
        queue.Enqueue(task);
    }

    IEnumerator ProcessQueue(string name)
    {
        var queue = queues[name];
        do
        {
            yield return null;
            var task = queue.Dequeue();
            using var cleanUp = task as IDisposable;
            while (Advance(task))
                yield return task.Current;
        } while (queue.Count > 0);
        queues.Remove(name);
    }

    /// <summary>A task that throws counts as ended. The tasks after it still run.</summary>
    bool Advance(IEnumerator task)
    {
        try
        {
            return task.MoveNext();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            return false;
        }
    }
}
