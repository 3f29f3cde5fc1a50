namespace Vaskel;

/// <summary>Runs callbacks of content and game code. A failure is logged with its object and goes no further.</summary>
static class Guarded
{
    public static void Run<T>(T thing, Action<T> call)
        where T : EngineObject
    {
        try
        {
            call(thing);
        }
        catch (Exception error)
        {
            Log.Exception(error, thing);
        }
    }

    public static void Run<T, TArgument>(T thing, TArgument argument, Action<T, TArgument> call)
        where T : EngineObject
    {
        try
        {
            call(thing, argument);
        }
        catch (Exception error)
        {
            Log.Exception(error, thing);
        }
    }

    /// <summary>Calls each listener of an event separately, so that a failing one doesn't stop the others.</summary>
    public static void Raise<T>(Action<T>? listeners, T argument)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(argument);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
