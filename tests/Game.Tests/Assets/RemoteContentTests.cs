/*
 * Checks that remote textures are fetched, shared and dropped in time, and that the Base85 codec
 * reads back what it writes. The constructor starts a local server that counts its requests, then
 * registers three ids: two for the same picture and one for a page that answers with plain text.
 * Loads and timeouts advance only as the tests step the engine, which LoadFails does until the
 * callbacks have come and Wait does for a span of time.
 */
using System.Text;
using Ulvar;

namespace Vaskel.Tests.Assets;

public sealed class RemoteContentTests : IDisposable
{
    readonly Engine engine = new();
    readonly LocalServer server;
    int requests;

    public RemoteContentTests()
    {
        var picture = new Texture2D(20, 10).EncodePng();
        server = new LocalServer(request =>
        {
            Interlocked.Increment(ref requests);
            request.Response.Close(request.Request.RawUrl == "/good" ? picture : "text"u8.ToArray(), willBlock: true);
        });
        // The waking time in the first test is measured against this timeout of 1, so a change
        // here must be matched by the waits there.
        MetaConstsManager.metaConsts = new MetaConsts { dynamicOfferRemoteContentCacheTimeout = 1 };
        foreach (var (id, page) in (ReadOnlySpan<(string, string)>)[("a", "good"), ("b", "good"), ("c", "bad")])
            Manager.RegisterRemoteAsset(id, RemoteContentManager.ContentType.texture, "", server.Address + page, false);
    }

    static RemoteContentManager Manager => RemoteContentManager.Instance;

    public void Dispose()
    {
        server.Dispose();
        engine.Dispose();
    }

    /// <summary>
    /// The callback passes true for a failure, so the result is true as soon as one id failed. The
    /// step limit turns a callback that never comes into a failed count instead of an endless loop.
    /// </summary>
    bool LoadFails(params string[] ids)
    {
        var answers = new List<bool>();
        foreach (var id in ids)
            Manager.LoadRemoteTexture(id, answers.Add);
        for (var i = 0; i < 3000 && answers.Count < ids.Length; i++)
            engine.Step();
        Assert.Equal(ids.Length, answers.Count);
        return answers.Contains(true);
    }

    void Wait(float seconds)
    {
        for (var time = 0f; time < seconds; time += 0.1f)
            engine.Step(0.1f);
    }

    [Fact]
    public void All_who_want_one_picture_share_it_until_it_was_unused_for_a_while()
    {
        Assert.False(LoadFails("a", "b"));
        var texture = Manager.GetRemoteTexture("a")!;
        Assert.Same(texture, Manager.GetRemoteTexture("b"));
        // Two ids with one address cost a single request.
        Assert.Equal((1, 20, TextureWrap.Clamp), (requests, texture.Width, texture.Wrap));

        Manager.ReleaseRemoteTexture("a", immediate: true);
        Wait(2);
        Assert.True(texture.Alive()); // somebody still has it
        // Half a second after this release a new load takes the texture up again. The next release
        // starts a fresh count: after 0.5 it is still alive, though 1.0 has passed since the first
        // release, and after 1.2 it is gone.
        Manager.ReleaseRemoteTexture("b", immediate: false);
        Wait(0.5f);
        Assert.False(LoadFails("a"));
        Manager.ReleaseRemoteTexture("a", immediate: false);
        Wait(0.5f);
        Assert.True(texture.Alive()); // the time began anew
        Wait(0.7f);
        Assert.Equal((false, null), (texture.Alive(), Manager.GetRemoteTexture("a")));

        Assert.False(LoadFails("a"));
        Manager.ReleaseRemoteTexture("a", immediate: false);
        Manager.Flush();
        Assert.Null(Manager.GetRemoteTexture("a"));
    }

    /// <summary>
    /// The first id is registered but gets text for an answer, the second was never registered.
    /// Both must still call back, or LoadFails would fail on its count.
    /// </summary>
    [Theory]
    [InlineData("c")]
    [InlineData("unknown")]
    public void What_is_no_picture_is_a_failure(string id)
    {
        Assert.True(LoadFails(id));
        Assert.Null(Manager.GetRemoteTexture(id));
    }

    [Fact]
    public void A_server_that_never_answers_is_given_up()
    {
        // The answer is held back for more frames than LoadFails will step, so the load has to
        // give up by itself. Line is static and must be cleared even when the assertion fails, or
        // later tests would inherit it.
        WebRequest.Line = static _ => new Passage(Frames: int.MaxValue);
        try
        {
            Assert.True(LoadFails("a"));
        }
        finally
        {
            WebRequest.Line = null;
        }
    }

    /// <summary>
    /// Four bytes give five characters, least digit first: 255 is 3 * 85 + 0, so its text begins
    /// with the zero digit '!'. A shorter last group ends in one '&gt;' for each byte it lacks,
    /// three after a single byte.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 0, 0, 0, 0 }, "!!!!!")]
    [InlineData(new byte[] { 0 }, "!>>>")]
    [InlineData(new byte[] { 255 }, "!)>>>")]
    [InlineData(new byte[] { 1, 2, 3, 4 }, "1HWE!")]
    [InlineData(new byte[] { 97, 98, 99 }, "QGK1>")]
    [InlineData(new byte[] { 1, 2, 3, 4, 97, 98 }, "1HWE!CP)>>")]
    [InlineData(new byte[] { }, "")]
    public void Bytes_are_written_as_text_and_read_back(byte[] bytes, string text)
    {
        Assert.Equal(text, Encoding.ASCII.GetString(Base85.Encode(bytes)));
        Assert.Equal(bytes, Base85.Decode(Encoding.ASCII.GetBytes(text)));
    }

    /// <summary>
    /// In turn: a quotation mark among the digits, padding without a digit, and a padded group that
    /// is not the last.
    /// </summary>
    [Theory]
    [InlineData("1H\"E!")]
    [InlineData(">>>>")]
    [InlineData("QGK1>1HWE!")]
    public void Text_that_no_bytes_give_is_refused(string text) =>
        Assert.Throws<OverflowException>(() => Base85.Decode(Encoding.ASCII.GetBytes(text)));
}
