using Ulvar;

namespace Vaskel.GameServer;

/// <summary>Hands out the data files, which a game needs before it can log in.</summary>
static class DataFileRequests
{
    public const string FileRequest = "DataFileRequest";

    public static void ListFiles(Request request) => request.Reply.Result(request.Tables.Files.NamesAndDigests);

    public static void SendFile(Request request)
    {
        var name = request.Text(0, longest: 200);
        // The message names the file, since authors of content need to know which one it is.
        var frame =
            request.Tables.Files.Frame(name) ?? throw new Refusal($"There is no file {Uri.EscapeDataString(name)}");
        request.Reply.Result([name, Base85V2.Encode(frame)]);
    }
}
