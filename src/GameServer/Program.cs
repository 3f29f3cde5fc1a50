using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.Configuration;
using Vaskel.GameServer;

const string Usage = """
    Vaskel.GameServer --data FOLDER [--urls ADDRESS] [--served FOLDER] [--developer true]
    Vaskel.GameServer role PLAYER_ID CODE --data FOLDER
    Vaskel.GameServer maintenance MINUTES|on|off --data FOLDER
    """;

var verb = args.TakeWhile(static word => !word.StartsWith('-')).ToArray();
var builder = WebApplication.CreateSlimBuilder(args[verb.Length..]);
if (builder.Configuration["data"] is not { } data)
    return Fail(Usage);
try
{
    if (verb.Length > 0)
        return await Operator.Run(verb, data) is { } outcome ? Say(outcome) : Fail(Usage);
    var options = new ServerOptions(builder.Configuration["served"] ?? ServerOptions.FindServedFolder(), data)
    {
        Developer = builder.Configuration.GetValue<bool>("developer"),
    };
    builder.Configuration.GetSection("limits").Bind(options.Limits);
    using var server = await GameServerHost.StartAloneAsync(options, builder);
    await server.WaitForShutdownAsync();
    return 0;
}
catch (Exception error) when (error is ServerStartException or Refusal)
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
