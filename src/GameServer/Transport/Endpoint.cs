using System.Buffers.Text;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Vaskel.GameServer;

/// <summary>The server as HTTP sees it: the probe, files for everybody, and sealed requests.</summary>
sealed class Endpoint(Protocol protocol, ServedFiles files, Dispatcher dispatcher)
{
    const int LargestBody = 64 << 10;
    const int LongestBoundary = 70; // as the standard says
    const int BytesOfAHome = 8; // that all IPv6 addresses of a home have in common

    static readonly TimeSpan longestUpload = TimeSpan.FromSeconds(15); // by then a game has given up

    public Task Serve(HttpContext http)
    {
        var path = http.Request.Path.Value ?? "";
        if (path == "/TC2/")
            return http.Response.WriteAsync($"{protocol.ProbeMarker}|{Request.TenthsOf(WallClock.UtcNow)}");
        if (path is ['/', _, .., '/'])
            return ServeRequest(http, type: path[1..^1]);
        if (path.EndsWith($"/{BootTweakFormat.FileName}", StringComparison.Ordinal) && files.BootTweak != null)
            return http.Response.WriteAsync(files.BootTweak);
        if (files.PublicFile(path) is { } file)
            return TypedResults
                .PhysicalFile(
                    file,
                    contentType: file.EndsWith(".html", StringComparison.Ordinal) ? "text/html; charset=utf-8" : null,
                    enableRangeProcessing: true // a game that was cut off asks for the rest
                )
                .ExecuteAsync(http);
        http.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    /// <summary>The sender whose limits count for an address.</summary>
    public static string SenderAt(IPAddress? address) =>
        address is not { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
            ? $"{address?.MapToIPv4()}"
            : Convert.ToHexString(address.GetAddressBytes(), 0, BytesOfAHome);

    static byte[] FromQuery(IQueryCollection query) =>
        [.. Base64Url.DecodeFromChars(query["H"].ToString()), .. Base64Url.DecodeFromChars(query["Q"].ToString())];

    // The field has no file name, so ASP.NET's own form reader would turn it into a text.
    static async Task<byte[]> FromForm(HttpContext http)
    {
        http.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = LargestBody;
        var boundary = HeaderUtilities.RemoveQuotes(MediaTypeHeaderValue.Parse(http.Request.ContentType).Boundary);
        if (boundary.Length > LongestBoundary)
            throw new InvalidDataException("No game has sent that");
        using var late = new CancellationTokenSource(longestUpload);
        using var end = late.Token.Register(http.Abort); // or requests that never end would fill the memory
        var field = await new MultipartReader(boundary.ToString(), http.Request.Body).ReadNextSectionAsync();
        var bytes = new MemoryStream();
        await (field?.Body ?? Stream.Null).CopyToAsync(bytes);
        return bytes.ToArray();
    }

    /// <summary>Refusals are replies too: any other status would cost the player a whole time-out.</summary>
    async Task ServeRequest(HttpContext http, string type)
    {
        var sender = SenderAt(http.Connection.RemoteIpAddress);
        var reply = await Open(http) is { } json
            ? await dispatcher.Answer(type, json, sender)
            : Reply.Refusing(new Refusal("Not a request"));
        var body = protocol.SealReply(reply);
        http.Response.ContentLength = body.Length;
        http.Response.Headers.CacheControl = "no-store";
        await http.Response.Body.WriteAsync(body);
    }

    /// <summary>Null if no game of ours has sent it.</summary>
    async Task<byte[]?> Open(HttpContext http)
    {
        try
        {
            return protocol.OpenRequest(
                HttpMethods.IsPost(http.Request.Method) ? await FromForm(http) : FromQuery(http.Request.Query)
            );
        }
        catch (Exception error)
            when (error
                    is FormatException
                        or IOException
                        or InvalidDataException
                        or CryptographicException
                        or OperationCanceledException
            )
        {
            return null;
        }
    }
}
