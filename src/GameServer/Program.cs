using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.Configuration;
using Vaskel.GameServer;

const string Usage = """
    Vaskel.GameServer --data FOLDER [--urls ADDRESS] [--served FOLDER] [--limits:NAME NUMBER] [--developer true]
    Vaskel.GameServer players --data FOLDER
    Vaskel.GameServer backup FILE --data FOLDER
    Vaskel.GameServer restore FILE --data FOLDER
    Vaskel.GameServer role PLAYER_ID CODE --data FOLDER
    Vaskel.GameServer revoke PLAYER_ID --data FOLDER
    Vaskel.GameServer maintenance MINUTES|on|off --data FOLDER
    """;

if (OperatingSystem.IsWindows())
    Console.OutputEncoding = Encoding.UTF8; // else its console shows question marks in players' names

try
{
    if (args.Contains("--help"))
        return Say(Usage);
    var line = new CommandLine(args);
    if (line.Data is not { } data)
        return Fail(Usage);
    if (line.Words.Length > 0)
        return await Operator.Run(line.Words, data) is { } outcome ? Say(outcome) : Fail(Usage);
    var builder = WebApplication.CreateSlimBuilder(line.Settings);
    if (line is { Served: null, Game: { } game })
    {
        SaveFolder.Lock(data).Dispose(); // if the old server still runs there, its host hears so before the long build
        GamesContent.BringUpToDate(game);
    }
    var options = new ServerOptions(line.Served ?? GamesContent.Find(), data) { Developer = line.Developer };
    builder.Configuration.GetSection("limits").Bind(options.Limits);
    using var server = await GameServerHost.StartAloneAsync(options, builder);
    await server.WaitForShutdownAsync();
    return 0;
}
catch (Exception error) // whatever it is, whoever has typed the line can do more with a line than with a trace
{
    return Fail(error.Message);
}

static int Say(string line)
{
    Console.WriteLine(line);
    return 0;
}

static int Fail(string line)
{
    Console.Error.WriteLine(line);
    return 1;
}
