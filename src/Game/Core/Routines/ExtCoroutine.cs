using System.Collections;

/// <summary>A routine that can be suspended, resumed and aborted from outside, but not during a wait.</summary>
public class ExtCoroutine(IEnumerator task) : IEnumerable
{
    bool abort;
    bool suspend;

    public void Start() => EngineExtender.Instance.StartCoroutine(GetEnumerator());

    public void Suspend() => suspend = true;

    public void Resume() => suspend = false;

    public void Abort() => abort = true;

    public virtual IEnumerator GetEnumerator()
    {
        using var cleanUp = task as IDisposable;
        while (!abort)
        {
            if (suspend)
                yield return null;
            else if (task.MoveNext())
                yield return task.Current;
            else
                yield break;
        }
    }
}
