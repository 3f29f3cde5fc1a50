using System.Collections;

/// <summary>Runs work on a script: later, in sequence, in a queue, with a callback or with a time limit.</summary>
public static class RoutineExtensionMethods
{
    public static T DefaultComponent<T>(this ScriptComponent behaviour)
        where T : Component, new() => behaviour.SceneObject.GetOrAdd<T>();

    /// <summary>Runs the task after all earlier ones in the queue with this name.</summary>
    public static void QueueWorkItem(this ScriptComponent behaviour, string queueName, IEnumerator task) =>
        behaviour.DefaultComponent<EngineWorkScheduler>().ScheduleWorkItem(queueName, task);

    public static void QueueWorkItem(this ScriptComponent behaviour, IEnumerator task) =>
        behaviour.QueueWorkItem("_default", task);

    /// <param name="delay">In scaled seconds.</param>
    public static void ExecuteLater(this ScriptComponent behaviour, float delay, Action fn)
    {
        behaviour.StartCoroutine(Later());

        IEnumerator Later()
        {
            yield return Wait.Seconds(delay);
            fn();
        }
    }

    /// <summary>Runs the tasks one after another.</summary>
    public static Routine RunCoroutines(this ScriptComponent behaviour, params IEnumerator[] tasks)
    {
        return behaviour.StartCoroutine(Sequence());

        IEnumerator Sequence()
        {
            foreach (var task in tasks)
                yield return EngineExtender.Instance.StartCoroutine(task);
        }
    }

    public static Routine StartCoroutine(this ScriptComponent behaviour, IEnumerator task, Action? whenFinished)
    {
        return behaviour.StartCoroutine(Whole());

        IEnumerator Whole()
        {
            yield return EngineExtender.Instance.StartCoroutine(task);
            whenFinished?.Invoke();
        }
    }

    /// <summary>Ends the task and makes the call if it takes longer than a number of seconds.</summary>
    public static Routine StartCoroutine(this ScriptComponent behaviour, IEnumerator task, float T, Action onTimeOut)
    {
        return behaviour.StartCoroutine(Limited());

        IEnumerator Limited()
        {
            using var cleanUp = task as IDisposable;
            var start = Time.Now;
            while (task.MoveNext())
            {
                yield return task.Current;
                if (Time.Now - start > T)
                {
                    onTimeOut();
                    yield break;
                }
            }
        }
    }
}
