/*
 * Fetches a public file over plain HTTP, in part, after a rewrite and after its removal, while the
 * server keeps running. What is sent must follow the folder as it is at that moment.
 */
using System.Net;
using System.Net.Http.Headers;

namespace Vaskel.GameServer.Tests;

/// <summary>The files that anybody may fetch, also while the folder that they are in changes.</summary>
public sealed class PublicFileTests : ServerTest
{
    const string Set = "cdn/sets/common.bin";

    [Fact]
    public async Task Whoever_has_the_beginning_of_a_file_gets_the_rest()
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, Server.Address + Set);
        // From the third byte to the end: bytes 0 and 1 count as already fetched, so "patch set"
        // is the rest.
        request.Headers.Range = new RangeHeaderValue(2, null);

        using var answer = await RawClient.Http.SendAsync(request, Cancelled);

        Assert.Equal(HttpStatusCode.PartialContent, answer.StatusCode);
        Assert.Equal("patch set", await answer.Content.ReadAsStringAsync(Cancelled));
    }

    [Fact]
    public async Task A_file_that_has_changed_is_sent_as_it_is_now()
    {
        var address = Server.Address + Set;
        // The other length matters, as a remembered size would cut the text or leave the answer
        // short.
        Server.Write(Set, "a set of another length");

        Assert.Equal("a set of another length", await RawClient.Http.GetStringAsync(address, Cancelled));
    }

    [Fact]
    public async Task A_file_that_has_gone_is_missing_and_the_operator_hears_once_what_to_do()
    {
        var address = Server.Address + Set;
        File.Delete($"{Server.Options.ServedFolder}/{Set}");

        // Two misses but a single error below: the second must not be reported again.
        for (var i = 0; i < 2; i++)
        {
            using var answer = await RawClient.Http.GetAsync(address, Cancelled);
            Assert.Equal(HttpStatusCode.NotFound, answer.StatusCode);
        }

        Assert.Contains("Restart the server", Assert.Single(Errors));
        Errors.Clear();
    }
}
