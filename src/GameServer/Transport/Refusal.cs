using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Vaskel.GameServer;

/// <summary>
/// Ends a request, and undoes all that it has done. The game shows an error and restarts, so this is for requests that
/// an honest game doesn't send.
/// </summary>
/// <param name="message">Reaches the player's log and ours: nothing secret, and no text from the request.</param>
public sealed class Refusal(string message, ServerErrorType type = ServerErrorType.ServerRefused) : Exception(message)
{
    public ServerErrorType Type => type;

    /// <summary>An expected refusal; the game carries on. Most of its callbacks would take it for a yes.</summary>
    public static Refusal Graceful(string reason) => new(reason, ServerErrorType.GracefulFail);

    public static void Unless([DoesNotReturnIf(false)] bool condition, string message)
    {
        if (!condition)
            throw new Refusal(message);
    }

    /// <summary>For an argument that the request can't do without.</summary>
    public static string UnlessGiven(
        string? text,
        int longest = int.MaxValue,
        [CallerArgumentExpression(nameof(text))] string name = ""
    ) => text?.Length <= longest ? text : throw new Refusal($"{name} is missing or too long");

    public static int UnlessWithin(
        int? number,
        int least = int.MinValue,
        int most = int.MaxValue,
        [CallerArgumentExpression(nameof(number))] string name = ""
    ) => number >= least && number <= most ? number.Value : throw new Refusal($"{name} is missing or out of range");
}
