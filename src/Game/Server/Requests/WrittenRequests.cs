/*
 * Finds the public methods of ProfileManager that start with the prefix once, by reflection, and
 * keeps them in a table by the rest of their name. Send splits a line into words, looks up the
 * first, converts the others to the parameter types and invokes the method. A new request of that
 * kind is therefore available without being listed here, as long as its callback stays the last
 * parameter and Read can convert the others.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

/// <summary>
/// Sends developers' requests that are written as a line of text, such as "AddReward commodityCash:500,weaponPistolR1".
/// Quotes hold together what has blanks, and commas divide a list.
/// </summary>
public static partial class WrittenRequests
{
    const string Prefix = "DebugRequest";

    /// <summary>
    /// Names are matched regardless of case, and one method is kept for each. Among overloads the
    /// one with a list wins, as true ranks above false: AddReward gets the string[] form, which
    /// also serves a single reward.
    /// </summary>
    static readonly Dictionary<string, MethodInfo> requests = typeof(ProfileManager)
        .GetMethods()
        .Where(static method => method.Name.StartsWith(Prefix, StringComparison.Ordinal))
        .GroupBy(static method => method.Name[Prefix.Length..], StringComparer.OrdinalIgnoreCase)
        .ToDictionary(
            static forms => forms.Key,
            static forms => forms.MaxBy(static form => Arguments(form).Any(IsList))!,
            StringComparer.OrdinalIgnoreCase
        );

    /// <summary>All requests, each with the names of what it needs.</summary>
    public static IEnumerable<string> Forms => requests.Keys.Order().Select(FormOf);

    /// <exception cref="ArgumentException">The message says how the request is written.</exception>
    public static RequestHandle Send(string line, Action<RequestHandle>? del = null)
    {
        string[] words = [.. Word().Matches(line).Select(static word => word.Value.Trim('"'))];
        if (words is not [var name, .. var values] || !requests.TryGetValue(name, out var request))
            throw new ArgumentException($"There are these requests:\n{string.Join('\n', Forms)}");
        var arguments = Arguments(request).ToList();
        try
        {
            if (values.Length != arguments.Count)
                throw new FormatException();
            // Zip is lazy, so the values are converted inside the next statement, still within the
            // try. A failure in the invoked method itself arrives as TargetInvocationException and
            // is not turned into the hint on usage.
            var read = values.Zip(arguments, static (value, argument) => Read(value, argument.ParameterType));
            return (RequestHandle)request.Invoke(ProfileManager.Instance, [.. read, del])!;
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
        {
            throw new ArgumentException($"Write it as: {FormOf(name)}");
        }
    }

    /// <summary>Without the callback.</summary>
    static IEnumerable<ParameterInfo> Arguments(MethodInfo request) => request.GetParameters().SkipLast(1);

    static string FormOf(string request) =>
        string.Join(' ', Arguments(requests[request]).Select(static one => one.Name).Prepend(request));

    static bool IsList(ParameterInfo argument) => argument.ParameterType.IsAssignableFrom(typeof(string[]));

    /// <summary>
    /// Text is tested first and passes unchanged. "a,,b" gives a list of two, and a bool has to be
    /// written as true or false, since 1 doesn't parse.
    /// </summary>
    static object Read(string value, Type type) =>
        type == typeof(string) ? value
        : type == typeof(MetaID) ? new MetaID(value)
        : type.IsEnum ? Enum.Parse(type, value, ignoreCase: true)
        : type.IsAssignableFrom(typeof(string[])) ? value.Split(',', StringSplitOptions.RemoveEmptyEntries)
        : Convert.ChangeType(value, type, CultureInfo.InvariantCulture);

    /// <summary>
    /// The quoted form is tried first, so "" counts as one empty value.
    /// </summary>
    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Word();
}
