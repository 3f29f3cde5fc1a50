/*
 * Sends web requests to a local server and checks the bodies, errors and receivers that come of
 * them. Answer plays the server and chooses its behaviour by the address: echo, a large body, a
 * body cut short, silence or a 404. Requests make progress while the engine steps, so Finish and
 * the loops step until Done is set, with a limit of 1000 steps. Disposal has to release the silent
 * page before the server is shut down.
 */
using System.Net;
using System.Text;

namespace Vaskel.Tests.Net;

public sealed class WebRequestTests : IDisposable
{
    /// <summary>
    /// The values climb by 7 over 8 bytes and wrap at 256, so neighbouring stretches differ and a
    /// piece out of place shows up in the comparison.
    /// </summary>
    static readonly byte[] Large = [.. Enumerable.Range(0, 3_000_000).Select(i => (byte)(i * 7 >> 3))];

    readonly Engine engine = new();
    readonly LocalServer server;
    readonly ManualResetEventSlim ended = new();

    public WebRequestTests() => server = new LocalServer(Answer);

    public void Dispose()
    {
        // Must come before the server is disposed: a handler for the silent page is blocked until
        // this is set.
        ended.Set();
        server.Dispose();
        engine.Dispose();
    }

    void Answer(HttpListenerContext request)
    {
        var response = request.Response;
        switch (request.Request.RawUrl)
        {
            case "/echo":
                // Latin-1 maps each byte to the character of the same number and back, so binary
                // content survives the trip through a string.
                using (var form = new StreamReader(request.Request.InputStream, Encoding.Latin1))
                    response.OutputStream.Write(Encoding.Latin1.GetBytes(form.ReadToEnd()));
                break;
            case "/large":
                response.ContentLength64 = Large.Length;
                response.OutputStream.Write(Large);
                break;
            case "/cut":
                // Three million bytes are announced but one million sent, which lets the client
                // tell that the answer is incomplete.
                response.ContentLength64 = Large.Length;
                response.OutputStream.Write(Large.AsSpan(0, 1_000_000));
                response.Abort();
                break;
            case "/silent":
                ended.Wait();
                break;
            default:
                response.StatusCode = 404;
                response.OutputStream.Write("no such page"u8);
                break;
        }
    }

    WebRequest Finish(WebRequest request)
    {
        request.Send();
        for (var i = 0; i < 1000 && !request.Done; i++)
            engine.Step();
        Assert.True(request.Done);
        return request;
    }

    [Fact]
    public void A_form_arrives_as_it_was_sent()
    {
        var request = Finish(WebRequest.Post($"{server.Address}echo", "HB", [1, 0, 255, 26]));
        Assert.Equal((null, 200), (request.Error, request.ResponseCode));
        var form = Encoding.Latin1.GetString(request.Bytes);
        Assert.Contains("name=HB", form);
        // The blank line ends the part's headers and the dashes begin the closing boundary, so the
        // four bytes must stand between them unchanged.
        Assert.Contains("\r\n\r\n\u0001\0\u00ff\u001a\r\n--", form);
    }

    [Theory]
    [InlineData("missing", 0, "404 Not Found")]
    [InlineData("cut", 0, "The response ended")]
    [InlineData("silent", 1, "No answer within 1 s")]
    public void A_failure_is_told_and_leaves_no_half_answer(string page, int timeout, string error)
    {
        var request = Finish(WebRequest.Get(server.Address + page, timeout));
        Assert.StartsWith(error, request.Error);
        // The cut page did deliver bytes and the missing one has a text, yet neither may be left
        // in the request after a failure.
        Assert.Empty(request.Bytes);
    }

    [Fact]
    public void A_server_that_is_not_there_is_a_failure_too()
    {
        // Dispose of the test runs later as well, so the server has to bear being disposed twice.
        server.Dispose();
        Assert.NotNull(Finish(WebRequest.Get(server.Address)).Error);
    }

    sealed class Sipping(int wanted) : WebReceiver
    {
        public readonly List<byte> taken = [];
        public int room;
        public bool complete;

        protected override int Room => room;

        protected override bool Receive(ReadOnlySpan<byte> piece)
        {
            // A piece is never empty and never larger than the room last told. Returning false
            // below ends the request.
            Assert.InRange(piece.Length, 1, room);
            taken.AddRange(piece);
            room -= piece.Length;
            return taken.Count < wanted;
        }

        protected override void OnComplete() => complete = true;
    }

    [Theory]
    [InlineData(int.MaxValue, true)]
    [InlineData(1_000_000, false)] // it has enough before the end
    public void A_receiver_gets_as_much_as_it_has_room_for_until_it_wants_no_more(int wanted, bool complete)
    {
        const int Room = 100_000;
        var receiver = new Sipping(wanted);
        var request = WebRequest.Get($"{server.Address}large", receiver: receiver).Send();
        for (var i = 0; i < 1000 && !request.Done; i++)
        {
            // The room is refilled once per step, so the whole body needs at least 30 steps.
            receiver.room = Room;
            engine.Step();
        }
        Assert.Equal((complete, complete), (receiver.complete, request.Error == null));
        var taken = receiver.taken.Count;
        Assert.Equal(Large[..taken], receiver.taken.ToArray());
        // Before the last piece less than the wanted amount was taken, and that piece is at most
        // Room long, so the excess stays below Room. Stopping early also leaves an error and no
        // completion.
        Assert.True(complete ? taken == Large.Length : taken >= wanted && taken < wanted + Room);
    }

    [Fact]
    public void A_request_can_be_given_up_while_it_runs()
    {
        // This receiver's room stays 0, so it takes nothing and the request is still running when
        // it is aborted. The step afterwards must pass without an exception.
        var request = WebRequest.Get($"{server.Address}large", receiver: new Sipping(int.MaxValue)).Send();
        engine.Step();
        request.Abort();
        Assert.Equal((true, "The request was aborted"), (request.Done, request.Error));
        engine.Step();
    }

    [Fact]
    public void Files_are_read_by_their_addresses()
    {
        // The space in the name goes into the address unescaped.
        var file = Path.Combine(Folders.Persistent, "a file.txt");
        File.WriteAllText(file, "text");
        Assert.Equal("text", Finish(WebRequest.Get($"file://{file}")).Text);
        Assert.NotNull(Finish(WebRequest.Get($"file://{file}.not")).Error);
    }
}
