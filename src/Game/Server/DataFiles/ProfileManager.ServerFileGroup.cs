/*
 * Loads several data files as one unit and reports the outcome through a request handle.
 * RequestFiles answers at once if the group is loaded; otherwise the Load coroutine queues the
 * files through AskForFiles and drains the server data manager's queue one file at a time. The
 * loaded flag is set only if nothing failed, so a failed group is requested again by the next
 * call.
 */
using System.Collections;

public partial class ProfileManager
{
    /// <param name="funcEnum">Returns the number of files.</param>
    /// <param name="funcLoad">Requests them from the server data manager.</param>
    public readonly record struct FileRequestAction(Func<int> funcEnum, Action funcLoad);

    /// <summary>Data files that are loaded together, once in each boot.</summary>
    public sealed class ServerFileGroup(IEnumerable<FileRequestAction> actions)
    {
        /// <summary>
        /// Copied once, so a lazy sequence isn't evaluated again for each count or load.
        /// </summary>
        readonly FileRequestAction[] fileActions = [.. actions];
        bool loaded;

        public int FileCount => fileActions.Sum(static action => action.funcEnum());

        public void Reset() => loaded = false;

        /// <param name="progressDel">Receives the progress, from 0 to 1.</param>
        public RequestHandle RequestFiles(string id, Action<float>? progressDel = null)
        {
            var handle = new RequestHandle(id);
            if (loaded)
                handle.ResponseHandler(error: false);
            else
                Instance.StartCoroutine(Load(handle, progressDel));
            return handle;
        }

        /// <summary>All groups share one queue, so a group may fetch another's files, and vice versa.</summary>
        IEnumerator Load(RequestHandle handle, Action<float>? progressDel)
        {
            var server = ServerDataManager.Instance;
            var earlier = server.dataFileQueue.Count;
            var failed = !AskForFiles();
            // Draining removes entries from the queue, so the group keeps its own list. With 3
            // files waiting and 2 added, it holds entries 3 and 4.
            var own = server.dataFileQueue[earlier..];
            for (var most = 0; server.dataFileQueue.Count > 0; )
            {
                // The file must be picked up before the drain, which takes it off the queue.
                var file = server.dataFileQueue[0];
                var waiting = server.DrainRequestedDataFiles(null);
                // The count includes the file just taken, so four files report 0, 0.25, 0.5 and
                // 0.75. It can grow when a delivered file requests more.
                most = Math.Max(most, waiting);
                progressDel?.Invoke((float)(most - waiting) / most);
                while (!file.Done)
                    yield return null;
                // Files requested during the loading are not in the group's own list, so their
                // failures are noticed here.
                failed |= file.Failed;
            }
            // Another group's loop may have taken some of these files and still be waiting for
            // them, so an empty queue isn't enough.
            while (!own.TrueForAll(static file => file.Done))
                yield return null;
            progressDel?.Invoke(1);
            loaded = !failed && !own.Exists(static file => file.Failed);
            handle.ResponseHandler(error: !loaded);
        }

        /// <summary>
        /// Catching here lets the coroutine go on and answer its handle. Files queued before the
        /// exception are still fetched, but the group counts as failed.
        /// </summary>
        bool AskForFiles()
        {
            try
            {
                Array.ForEach(fileActions, static action => action.funcLoad());
                return true;
            }
            catch (Exception error)
            {
                Log.Exception(error);
                ServerDataManager.Instance.SetServerError(
                    ServerDataManager.ServerErrorType.MalformedData,
                    error.Message
                );
                return false;
            }
        }
    }
}
