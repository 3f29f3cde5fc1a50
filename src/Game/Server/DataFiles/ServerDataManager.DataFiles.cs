using System.Text;
using Ulvar;

public partial class ServerDataManager
{
    /// <summary>Requested files that haven't been fetched yet, in order.</summary>
    public readonly List<ServerDataFile> dataFileQueue = [];

    readonly Dictionary<string, byte[]> currentBuckets = []; // packed; each is read and checked once in each boot
    Dictionary<string, string> serverHashMap = [];

    public delegate void ServerResponseDataFile(string data);

    public delegate void ServerResponseDataFileBytes(byte[] data);

    public int RequestedDataFiles { get; private set; }

    public int LoadedDataFiles { get; private set; }

    public void ClearFileCounters() => RequestedDataFiles = LoadedDataFiles = 0;

    public void ClearRequestedDataFiles()
    {
        dataFileQueue.Clear();
        currentBuckets.Clear();
    }

    /// <summary>Asks which files the server has, and in which versions.</summary>
    public RequestHandle RequestDataFileHashes()
    {
        var handle = new RequestHandle("DataFileHashes");
        ClearRequestedDataFiles();
        AddMessage(
            "DataFilesHashes",
            new CardMessageEmpty(),
            handle,
            list => serverHashMap = list.S.Chunk(2).ToDictionary(static pair => pair[0], static pair => pair[1])
        );
        return handle;
    }

    /// <summary>Empty if the server doesn't list the file.</summary>
    public string ServerDataFileHash(string name) => serverHashMap.GetValueOrDefault(name, "");

    public void RequestDataFile(string fileName, ServerResponseDataFile del) =>
        Request(new ServerDataFile(fileName, AsText(del)));

    public void RequestDataFileBytes(string fileName, ServerResponseDataFileBytes del) =>
        Request(new ServerDataFile(fileName, del));

    /// <summary>Requests a member of a bucket.</summary>
    public void RequestDataFile(string fileName, string wadFileName, ServerResponseDataFile del) =>
        RequestDataFileBytes(fileName, wadFileName, AsText(del));

    public void RequestDataFileBytes(string fileName, string wadFileName, ServerResponseDataFileBytes del) =>
        Request(new ServerDataFile(wadFileName, bucket => del(DataBucket.Member(bucket, fileName)), isBucket: true));

    /// <summary>Only ensures that the bucket is on the disk, for later requests of its members.</summary>
    public void RequestBucket(string wadFileName) =>
        Request(new ServerDataFile(wadFileName, static _ => { }, isBucket: true));

    /// <summary>Fetches the file that has waited longest: from the disk if current there, or from the server.</summary>
    /// <param name="del">Called when the file is delivered or has failed; if it is on disk, during this call.</param>
    /// <returns>How many files were waiting.</returns>
    public int DrainRequestedDataFiles(ServerResponseDel? del)
    {
        var waiting = dataFileQueue.Count;
        if (waiting == 0)
            return 0;
        var file = dataFileQueue.Pop(0);
        var finish = (error => (file.Done, file.Failed) = (true, error)) + del;
        try
        {
            if (CurrentFrame(file.fileName) is not { } frame)
            {
                Download(file, finish);
                return waiting;
            }
            Deliver(file, frame);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            SetServerError(ServerErrorType.MalformedData, $"{file.fileName}: {error.Message}");
            finish(error: true);
            return waiting;
        }
        finish(error: false);
        return waiting;
    }

    static ServerResponseDataFileBytes AsText(ServerResponseDataFile del) =>
        bytes => del(Encoding.UTF8.GetString(bytes));

    void Request(ServerDataFile file)
    {
        dataFileQueue.Add(file);
        RequestedDataFiles++;
    }

    byte[]? CurrentFrame(string name) =>
        currentBuckets.GetValueOrDefault(name) ?? DataFileCache.Load(name, ServerDataFileHash(name));

    void Download(ServerDataFile file, ServerResponseDel finish)
    {
        var delivered = false;
        AddMessageQuick("DataFileRequest", new CardMessageMulti([file.fileName]), Finish, Take);

        void Take(CardMessageResponse reply)
        {
            recMsgNonce++; // these replies have no number, but are subtracted again like all quick ones
            var frame = Base85V2.Decode(reply.S[1]);
            DataFileCache.Save(file.fileName, frame);
            Deliver(file, frame);
            delivered = true;
        }

        void Finish(bool error)
        {
            if (!error && !delivered)
                SetServerError(ServerErrorType.MalformedData, $"The reply does not hold {file.fileName}");
            finish(error || !delivered);
        }
    }

    void Deliver(ServerDataFile file, byte[] frame)
    {
        var content = LZ4Ash.Unpack(frame);
        if (file.isBucket)
            currentBuckets[file.fileName] = frame;
        LoadedDataFiles++;
        file.delBinary(content);
    }

    /// <summary>A requested data file.</summary>
    public sealed record ServerDataFile(string fileName, ServerResponseDataFileBytes delBinary, bool isBucket = false)
    {
        public bool Done { get; set; }

        public bool Failed { get; set; }

        /// <summary>Delivers the content as text.</summary>
        public void delText(string text) => delBinary(Encoding.UTF8.GetBytes(text));
    }
}
