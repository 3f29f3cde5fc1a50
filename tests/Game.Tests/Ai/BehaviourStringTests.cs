/*
 * Checks how behaviour strings are expanded, changed by a spawn and turned into actions with
 * fields. The constructor gives the brain manager a small set of presets that refer to one
 * another. Warnings are collected in the log, so a test can demand either silence or exactly one
 * complaint.
 */
namespace Vaskel.Tests;

public sealed class BehaviourStringTests : IDisposable
{
    readonly Engine engine = new();
    readonly HeardLog log = new(LogKind.Warning);

    public BehaviourStringTests() =>
        AIBrainManager.Instance.SetPresets([
            new() { aiKey = "outer", aiString = "PRESET:Inner hit" },
            new() { aiKey = "inner", aiString = "enemyidle" },
            new() { aiKey = "either", aiString = "hit|message|" },
            new() { aiKey = "endless", aiString = "hit PRESET:endless PRESET:endless" },
            new() { aiKey = "walker", aiString = "enemypatrol:maxDepth=1 hit" },
        ]);

    public void Dispose()
    {
        log.Dispose();
        engine.Dispose();
    }

    /// <summary>
    /// The spawn's preset takes the place of the kind's. An override with a plus is added at the
    /// end, and one without it replaces the whole string. The path name is trimmed and put in front
    /// of the parameters already there: " round " becomes pathName=round before maxDepth=1.
    /// </summary>
    [Theory]
    [InlineData("outer", "", "", "enemyidle hit ")]
    [InlineData("outer", "inner", "", "enemyidle ")]
    [InlineData("outer", "", "+message", "enemyidle hit message ")]
    [InlineData("outer", "", "inner", "enemyidle ")]
    [InlineData("walker", "", "", "enemypatrol:pathName=round:maxDepth=1 hit ")]
    public void A_spawn_changes_the_behaviour_of_its_kind(string kind, string preset, string change, string applied)
    {
        var spawn = new SMk_Spawn
        {
            aiPreset = preset,
            aiOverride = change,
            pathID = " round ",
        };

        Assert.Equal(applied, AIBrainManager.Instance.CreateBrain(spawn, new SceneObject(), kind).actionString);
        Assert.Empty(log);
    }

    /// <summary>
    /// The bars split the preset into alternatives. The empty one after the last bar is left out,
    /// as whoever drew it would have nothing to do.
    /// </summary>
    [Fact]
    public void Alternatives_leave_nobody_without_actions() =>
        Assert.Equal(["hit ", "message "], Decode("PRESET:either"));

    /// <summary>
    /// Two references per round would double the string without end. The result must begin with two
    /// rounds of hits, and the cut costs one warning.
    /// </summary>
    [Fact]
    public void Presets_that_name_themselves_come_to_an_end()
    {
        Assert.StartsWith("hit hit", Assert.Single(Decode("PRESET:endless")));
        Assert.Contains("lead back", Assert.Single(log));
    }

    /// <summary>
    /// Each string holds one fault beside a good spotDelay of 2.5. The good value has to arrive
    /// wherever the fault stands, and a later NaN must not overwrite it.
    /// </summary>
    [Theory]
    [InlineData("nonsense spotter:spotDelay=2.5", "nonsense")]
    [InlineData("spotter:nonsense=1:spotDelay=2.5", "nonsense=1")]
    [InlineData("spotter:standing=perhaps:spotDelay=2.5", "standing=perhaps")]
    [InlineData("spotter:standing:spotDelay=2.5", "standing")]
    [InlineData("spotter:spotDelay=2.5:spotDelay=NaN", "spotDelay=NaN")]
    [InlineData("spotter:ownerBrain=x:spotDelay=2.5", "ownerBrain=x")] // of a type that no string may set
    public void What_cannot_be_read_costs_one_line_and_nothing_else(string behaviour, string fault)
    {
        var brain = new SceneObject().Add<AIBrain>();

        brain.SetAIActions(behaviour);

        // Without a spotter the default tuple (0, null) is compared, so a missing action fails the
        // assertion instead of throwing.
        Assert.Equal(
            (2.5f, brain),
            brain.FindAIAction<AIAction_Spotter>() is { } spotter ? (spotter.spotDelay, spotter.OwnerBrain()) : default
        );
        Assert.Contains($"\"{fault}\"", Assert.Single(log));
    }

    /// <summary>
    /// An unreadable value leaves the field at 1. A field that strings may not set and a field that
    /// does not exist both read as empty text.
    /// </summary>
    [Theory]
    [InlineData("spotDelay", "2.5", "2.5")]
    [InlineData("spotDelay", "soon", "1")]
    [InlineData("ownerBrain", "x", "")]
    [InlineData("nonsense", "1", "")]
    public void Tools_read_and_set_the_fields_of_an_action_by_name(string name, string value, string read)
    {
        var action = new AIAction_Spotter { spotDelay = 1 };

        AIBrainBase.SetReflectedVariable(action, name, value);

        Assert.Equal(read, AIBrainBase.GetReflectedVariableValue(action, name));
    }

    [Fact]
    public void Brains_of_one_behaviour_share_no_list()
    {
        var (one, other) = (new SceneObject().Add<AIBrain>(), new SceneObject().Add<AIBrain>());
        one.SetAIActions("aimandfire:targetList=a,b");
        // Both brains get the same string. If the parsed list were shared between them, this would
        // empty the other's targets too.
        one.FindAIAction<AIAction_AimAndFire>()!.ClearTargets();

        other.SetAIActions("aimandfire:targetList=a,b");

        Assert.Equal(["a", "b"], other.FindAIAction<AIAction_AimAndFire>()!.targetList);
    }

    static List<string> Decode(params List<string> strings)
    {
        // The list goes in by reference and may be replaced, so the variable is returned and not
        // the list that was passed.
        AIBrainManager.Instance.DecodeAIStrings(ref strings, "a test");
        return strings;
    }
}
