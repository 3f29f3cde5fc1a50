/*
 * Finds the rule classes by reflection and runs each as a test case of its own. Loaded is made
 * once for the class: it points the game at the built content, starts an engine and loads
 * everything while it listens for complaints. The rules then share that content, and a separate
 * test looks at the complaints.
 */
namespace Vaskel.Content.Tests;

/// <summary>Runs every rule over the content that ships.</summary>
public sealed class ContentCheck(ContentCheck.Loaded loaded) : IClassFixture<ContentCheck.Loaded>
{
    /// <summary>
    /// Hands out names, so that each case shows which rule it ran; the test finds the type again by
    /// that name.
    /// </summary>
    public static TheoryData<string> Rules => [.. RuleTypes.Select(type => type.Name)];

    static IEnumerable<Type> RuleTypes =>
        typeof(ContentRule)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ContentRule)) && !type.IsAbstract);

    [Theory]
    [MemberData(nameof(Rules))]
    public void The_content_keeps_the_rule(string name)
    {
        // Needs a constructor without parameters and a class name that no other rule has, else
        // Single throws. Each case gets a fresh rule.
        var rule = (ContentRule)Activator.CreateInstance(RuleTypes.Single(type => type.Name == name))!;

        var faults = rule.Check(loaded.Content).Distinct().ToList();

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Everything_loads_without_complaint() => Assert.Empty(loaded.Complaints);

    /// <summary>All content, loaded once for all rules.</summary>
    public sealed class Loaded : IDisposable
    {
        readonly string dataBefore = Folders.Data;
        readonly Engine engine;

        public Loaded()
        {
            Folders.Data = BuiltContent.Data;
            engine = new Engine();
            using var log = new HeardLog(LogKind.Warning);
            Content = new ShippedContent(
                Environment.GetEnvironmentVariable("VASKEL_SERVED") ?? $"{Folders.Data}/Served",
                BuiltContent.Packs
            );
            // Read for its effect: the content loads while the log is open. The complaints are
            // copied next, before the log closes with the constructor.
            _ = Content.Stored;
            Complaints = [.. log];
        }

        internal ShippedContent Content { get; }

        internal string[] Complaints { get; }

        public void Dispose()
        {
            // The engine goes first, while the data folder is still the one it was started with.
            engine.Dispose();
            Folders.Data = dataBefore;
        }
    }
}
