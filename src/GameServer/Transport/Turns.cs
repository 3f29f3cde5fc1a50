namespace Vaskel.GameServer;

/// <summary>
/// Lets each player or address do one thing at a time, as games do. If one asks for more at once, only that one waits.
/// </summary>
sealed class Turns
{
    readonly Dictionary<string, Task> last = []; // the latest task of each

    public async Task<T> Take<T>(string who, Func<Task<T>> work)
    {
        Task<T> own;
        lock (last)
            last[who] = own = After(last.GetValueOrDefault(who), work);
        try
        {
            return await own;
        }
        finally
        {
            lock (last)
            {
                if (last.GetValueOrDefault(who) == own)
                    last.Remove(who);
            }
        }
    }

    static async Task<T> After<T>(Task? before, Func<Task<T>> work)
    {
        if (before != null)
            await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        return await work();
    }
}
