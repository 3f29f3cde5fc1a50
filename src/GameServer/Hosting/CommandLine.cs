using System.Reflection;

namespace Vaskel.GameServer;

/// <summary>What the program was started with: words, and options with their values, in any order.</summary>
sealed class CommandLine
{
    public const string Endpoints = "Kestrel:Endpoints";

    static readonly string[] own = ["data", "served", "developer", "game", "urls"];
    static readonly string[] ofTheHost = ["http_ports", "https_ports", "environment", "Kestrel", "Logging"];

    readonly Dictionary<string, string> options = new(StringComparer.OrdinalIgnoreCase);

    /// <exception cref="ServerStartException">There is no such option, or it has no value.</exception>
    public CommandLine(string[] arguments)
    {
        List<string> words = [];
        for (var i = 0; i < arguments.Length; i++)
        {
            if (!arguments[i].StartsWith("--", StringComparison.Ordinal))
            {
                words.Add(arguments[i]);
                continue;
            }
            var parts = arguments[i][2..].Split('=', 2);
            if (!IsKnown(parts[0]))
                throw new ServerStartException($"There is no option --{parts[0]}");
            options[parts[0]] =
                parts.ElementAtOrDefault(1)
                ?? arguments.ElementAtOrDefault(++i)
                ?? throw new ServerStartException($"--{parts[0]} needs a value");
            if (IsLimit(parts[0]) && !uint.TryParse(options[parts[0]], out _))
                throw new ServerStartException($"--{parts[0]} is a number, and never below 0");
        }
        Words = [.. words];
    }

    public string[] Words { get; }

    public string? Data => options.GetValueOrDefault("data");

    public string? Served => options.GetValueOrDefault("served");

    /// <summary>The sources of the game whose content is served. Only "dotnet run" gives them.</summary>
    public string? Game => options.GetValueOrDefault("game");

    public bool Developer =>
        options.TryGetValue("developer", out var text)
        && (bool.TryParse(text, out var isOn) ? isOn : throw new ServerStartException("--developer is true or false"));

    /// <summary>
    /// The settings that ASP.NET Core reads itself, and the limits. Addresses become endpoints, since only these take up a
    /// certificate that is renewed while the server runs.
    /// </summary>
    public string[] Settings =>
        [
            // Else it watches its settings by way of all folders below the one it is started in: for a service, the whole disk.
            "--hostBuilder:reloadConfigOnChange=false",
            .. options
                .GetValueOrDefault("urls", "")
                .Split(';', StringSplitOptions.RemoveEmptyEntries)
                .Select(static (address, i) => $"--{Endpoints}:Address{i}:Url={address}"),
            .. options
                .Where(static option => !own.Contains(option.Key, StringComparer.OrdinalIgnoreCase))
                .Select(static option => $"--{option.Key}={option.Value}"),
        ];

    static bool IsKnown(string option) =>
        own.Contains(option, StringComparer.OrdinalIgnoreCase)
        || ofTheHost.Contains(option.Split(':')[0], StringComparer.OrdinalIgnoreCase)
        || IsLimit(option);

    static bool IsLimit(string option) =>
        option.Split(':') is [var section, var name]
        && section.Equals("limits", StringComparison.OrdinalIgnoreCase)
        && typeof(ServerLimits).GetProperty(name, BindingFlags.IgnoreCase | BindingFlags.Public | BindingFlags.Instance)
            != null;
}
