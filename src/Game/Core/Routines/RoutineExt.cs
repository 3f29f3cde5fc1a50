/*
 * Wraps a routine in a ResultRoutine and starts the wrapper on the script, so a caller can yield
 * its coroutine field and then read Value.
 */
using System.Collections;

/// <summary>Starts routines that have a result.</summary>
public static class RoutineExt
{
    public static ResultRoutine<T> StartCoroutine<T>(this ScriptComponent obj, IEnumerator coroutine)
    {
        var result = new ResultRoutine<T>();
        result.coroutine = obj.StartCoroutine(result.InternalRoutine(coroutine));
        return result;
    }

    public static ResultRoutine<T> StartCoroutineExt<T>(this ScriptComponent obj, IEnumerator coroutine) =>
        obj.StartCoroutine<T>(coroutine);
}
