using System.Collections;

/// <summary>Queues of routines by name, for one object. Within a queue they run one after another.</summary>
public sealed class EngineWorkScheduler : ScriptComponent
{
    readonly Dictionary<string, Queue<IEnumerator>> queues = [];

    public void ScheduleWorkItem(string name, IEnumerator task)
    {
        if (!queues.TryGetValue(name, out var queue))
        {
            queues[name] = queue = [];
            StartCoroutine(ProcessQueue(name));
        }
        queue.Enqueue(task);
    }

    IEnumerator ProcessQueue(string name)
    {
        var queue = queues[name];
        do
        {
            yield return null;
            // A routine of its own: if it fails, the queue still goes on.
            var task = StartCoroutine(queue.Dequeue());
            if (!task.Finished)
                yield return task;
        } while (queue.Count > 0);
        queues.Remove(name);
    }
}
