namespace Vaskel.GameServer;

/// <summary>
/// Lets each player or address do one thing at a time, as games do. If one asks for more at once, only that one waits.
/// </summary>
/// <param name="longestQueue">
/// What each may have under way, waiting included. No game comes near it; without it, one flood would fill the memory.
/// </param>
sealed class Turns(int longestQueue)
{
    readonly Dictionary<string, Queue> queues = [];

    public async Task<T> Take<T>(string who, Func<Task<T>> work)
    {
        Task<T> own;
        lock (queues)
        {
            var queue = queues.GetValueOrDefault(who);
            Refusal.Unless(queue.Length < longestQueue, "Too many requests at once");
            own = After(queue.Last, work);
            queues[who] = new Queue(own, queue.Length + 1);
        }
        try
        {
            return await own;
        }
        finally
        {
            lock (queues)
            {
                if (queues[who] is { Length: > 1 } queue)
                    queues[who] = queue with { Length = queue.Length - 1 };
                else
                    queues.Remove(who);
            }
        }
    }

    static async Task<T> After<T>(Task? before, Func<Task<T>> work)
    {
        if (before != null)
            await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        return await work();
    }

    readonly record struct Queue(Task? Last, int Length);
}
