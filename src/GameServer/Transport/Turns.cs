namespace Vaskel.GameServer;

/// <summary>
/// Lets each do one thing at a time, as games do. Who asks for more at once waits for himself, and keeps nobody else waiting.
/// </summary>
sealed class Turns
{
    readonly Dictionary<string, Task> last = []; // each one's latest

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
