using System.Buffers;
using System.IO.Pipelines;
using System.Text;

namespace Vaskel;

/// <summary>
/// A request to a web server, or the reading of a file by its address. The answer arrives in the background, and is
/// handed over once a frame.
/// </summary>
public sealed class WebRequest : EngineOperation, IDisposable
{
    const int MostBytesWaiting = 1 << 20;
    const int PieceLength = 1 << 16; // each read is a task of its own, so small pieces make large files slow

    static readonly TimeSpan patienceWithALine = TimeSpan.FromMinutes(1);

    static readonly HttpClient client = new(Certificates.Check(new SocketsHttpHandler()))
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    // The system's proxy is on another machine, and can't reach a server on this one.
    static readonly HttpClient localClient = new(Certificates.Check(new SocketsHttpHandler { UseProxy = false }))
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    readonly string address;
    readonly HttpContent? question;
    readonly int timeout;
    readonly WebReceiver receiver;
    readonly CancellationTokenSource stop = new();
    readonly Pipe body = new(
        new PipeOptions(
            pauseWriterThreshold: MostBytesWaiting,
            resumeWriterThreshold: MostBytesWaiting / 2,
            minimumSegmentSize: PieceLength
        )
    );
    long from;
    Passage passage;
    double latest = double.PositiveInfinity;
    long length;
    long received;

    WebRequest(string address, HttpContent? question, int timeout, WebReceiver? receiver)
    {
        this.address = address;
        this.question = question;
        this.timeout = timeout;
        this.receiver = receiver ?? new WholeBody();
    }

    /// <summary>
    /// How the network treats each address, for tests that need a bad network. Each frame then waits for the server as
    /// long as it takes, so that the same passages always lead to the same game.
    /// </summary>
    public static Func<string, Passage>? Line { get; set; }

    /// <summary>The server's status code, such as 200; 0 before its answer, and for files.</summary>
    public int ResponseCode { get; private set; }

    /// <summary>Set if the request failed because of the server's certificate.</summary>
    public CertificateFault CertificateFault { get; private set; }

    /// <summary>A longer answer, in bytes, ends the request with an error.</summary>
    public long LargestAnswer { get; set; } = long.MaxValue;

    /// <summary>Empty if the request has a receiver of its own.</summary>
    public byte[] Bytes => (receiver as WholeBody)?.Bytes ?? [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <param name="timeout">Seconds that the whole exchange may take; 0 for no limit.</param>
    /// <param name="from">
    /// The byte at which the answer should begin. A server that can do so answers 206; others, and files, begin at 0.
    /// </param>
    public static WebRequest Get(string address, int timeout = 0, WebReceiver? receiver = null, long from = 0) =>
        new(address, null, timeout, receiver) { from = from };

    /// <summary>Sends bytes as the only field of a form.</summary>
    public static WebRequest Post(string address, string field, byte[] data, int timeout = 0) =>
        new(address, new MultipartFormDataContent { { new ByteArrayContent(data), field } }, timeout, null);

    /// <summary>Starts the request and returns it, for a routine to wait for.</summary>
    public WebRequest Send()
    {
        if (timeout > 0)
            latest = Time.RealSinceStart + timeout;
        if (Line != null && Folders.FromAddress(address) == null)
            passage = Line(address);
        if (passage.Loss != Loss.Question)
            Task.Run(Transfer);
        return Engine.Current.Operations.Start(this);
    }

    /// <summary>Ends the request at once, with an error if it isn't done.</summary>
    public void Abort()
    {
        if (!Done)
            End("The request was aborted");
    }

    public void Dispose() => Abort();

    protected internal override void OnFrame()
    {
        try
        {
            if (passage.Frames > 0)
                passage = passage with { Frames = passage.Frames - 1 };
            else if (passage.Loss != Loss.None)
                LoseConnection();
            else
                ReadOn();
        }
        catch (Exception error)
        {
            CertificateFault = Certificates.FaultBehind(error);
            End(error.Message);
        }
        if (!Done && Time.RealSinceStart > latest)
            End($"No answer within {timeout} s");
    }

    void ReadOn()
    {
        var end = passage.BytesAFrame > 0 ? received + passage.BytesAFrame : long.MaxValue;
        while (!Done && Room(end) > 0 && TryRead(out var next))
            Take(next, Room(end));
    }

    int Room(long end) => (int)Math.Min(receiver.Room, end - received);

    void LoseConnection()
    {
        if (passage.Loss == Loss.Answer)
            TryRead(out _); // the server has done its work by then
        End("The connection was lost");
    }

    void Take(ReadResult next, int room)
    {
        var piece = next.Buffer.FirstSpan;
        piece = piece[..Math.Min(piece.Length, room)];
        var goesOn = piece.Length == 0 || receiver.Receive(piece);
        received += piece.Length;
        Progress = length > 0 ? (float)received / length : 0;
        var isLast = piece.Length == next.Buffer.Length && (next.IsCompleted || received == length);
        body.Reader.AdvanceTo(next.Buffer.GetPosition(piece.Length));
        if (!goesOn)
        {
            End("The receiver wanted no more");
        }
        else if (received > LargestAnswer)
        {
            End($"The answer has more than {LargestAnswer} bytes");
        }
        else if (isLast)
        {
            receiver.OnComplete();
            End(null);
        }
    }

    /// <summary>
    /// Checks for data that has arrived. An engine that is stepped without a clock waits for the network as long as the
    /// frame represents.
    /// </summary>
    bool TryRead(out ReadResult next)
    {
        if (body.Reader.TryRead(out next))
            return true;
        if (Time.RealClock != null)
            return false;
        ReadResult late = default;
        var patience = Line == null ? TimeSpan.FromSeconds(Time.UnscaledDelta) : patienceWithALine;
        var found = SpinWait.SpinUntil(() => body.Reader.TryRead(out late), patience);
        next = late;
        return found;
    }

    void End(string? error)
    {
        stop.Cancel();
        body.Reader.Complete();
        Finish(error);
    }

    async Task Transfer()
    {
        try
        {
            await using var source = await Open();
            await source.CopyToAsync(body.Writer, stop.Token);
            await body.Writer.CompleteAsync();
        }
        catch (Exception error)
        {
            await body.Writer.CompleteAsync(error);
        }
    }

    async Task<Stream> Open()
    {
        if (Folders.FromAddress(address) is { } file)
        {
            var stream = File.OpenRead(file);
            length = stream.Length;
            return stream;
        }
        using var message = new HttpRequestMessage(question == null ? HttpMethod.Get : HttpMethod.Post, address);
        message.Content = question;
        if (from > 0)
            message.Headers.Range = new(from, null);
        var sender = message.RequestUri!.IsLoopback ? localClient : client;
        var answer = await sender.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        ResponseCode = (int)answer.StatusCode;
        if (!answer.IsSuccessStatusCode)
        {
            answer.Dispose();
            throw new HttpRequestException($"{ResponseCode} {answer.ReasonPhrase}");
        }
        length = answer.Content.Headers.ContentLength ?? 0;
        return await answer.Content.ReadAsStreamAsync(stop.Token);
    }

    sealed class WholeBody : WebReceiver
    {
        readonly ArrayBufferWriter<byte> gathered = new();
        byte[]? bytes;

        public byte[] Bytes => bytes ?? [];

        protected internal override bool Receive(ReadOnlySpan<byte> piece)
        {
            gathered.Write(piece);
            return true;
        }

        protected internal override void OnComplete() => bytes = gathered.WrittenSpan.ToArray();
    }
}
