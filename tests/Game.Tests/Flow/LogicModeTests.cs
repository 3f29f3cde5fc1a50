/*
 * Checks which hooks a change of logic mode runs, in what order, and when it is turned down, by
 * recording each call as text. It also covers mode time under a pause and the weapon types that
 * session flags select.
 */
namespace Vaskel.Tests;

public sealed class LogicModeTests : IDisposable
{
    readonly Engine engine = new();
    readonly LogicControllerBase modes = new() { raiseEvents = true };
    readonly List<string> calls = [];
    /// <summary>
    /// Read by the predicate of both modes at the time of a change, so a row can set it after
    /// registration.
    /// </summary>
    bool refuses;

    public LogicModeTests()
    {
        foreach (var id in (int[])[1, 2])
        {
            modes.RegisterLogicMode(
                id,
                before => calls.Add($"begin {id} after {before}"),
                () => calls.Add($"update {id}"),
                next => calls.Add($"end {id} for {next}"),
                _ => !refuses
            );
        }
        modes.SetLogicMode(1);
        // Drops the "begin 1" of the setup. The listener is added after this, so "told" can only
        // come from the change under test.
        calls.Clear();
        EventManager.AddListener(LogicModeChangedEvent.ID, (_, _) => calls.Add("told"));
    }

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData("set", 2, false, "end 1 for 2, told, begin 2 after 1, update 2")]
    [InlineData("set", 2, true, "update 1")]
    [InlineData("set", 1, false, "update 1")]
    [InlineData("set", 9, false, "update 1")]
    [InlineData("again", 1, false, "end 1 for 1, begin 1 after 1, update 1")]
    [InlineData("force", 2, true, "end 1 for 2, told, begin 2 after 1, update 2")]
    [InlineData("alias", 2, true, "end 1 for 2, begin 2 after 7, update 2")]
    [InlineData("none", 0, false, "end 1 for -1")]
    [InlineData("none", 0, true, "update 1")]
    public void A_change_runs_its_hooks_in_order_or_changes_nothing(
        string way,
        int mode,
        bool isRefused,
        string expected
    )
    {
        // A refusal stops "set" and "none" but not the two forced ways. "alias" reports 7 as the
        // previous mode and tells no listener.
        refuses = isRefused;

        var changed = way switch
        {
            "set" => modes.SetLogicMode(mode),
            "again" => modes.ChangeLogicMode(mode, canChangeToSameMode: true),
            "force" => modes.ForceLogicMode(mode),
            "alias" => modes.ForceLogicMode_Alias(mode, 7),
            _ => modes.SetNoMode(),
        };
        modes.UpdateController();

        Assert.Equal(expected, string.Join(", ", calls));
        // A lone "update 1" means that mode 1 stayed without ending, so the call must have
        // returned false.
        Assert.Equal(expected != "update 1", changed);
    }

    [Fact]
    public void The_time_in_a_mode_runs_on_through_a_pause()
    {
        // Two steps of 0.25 must still add up to 0.5 at scale 0.
        Time.Scale = 0;
        engine.Step(0.25f);
        engine.Step(0.25f);

        Assert.Equal(0.5f, modes.LogicModeTime(), 0.001f);
    }

    /// <summary>
    /// Null stands for no filter, whereas an empty text becomes an empty array: no weapon types at
    /// all.
    /// </summary>
    [Theory]
    [InlineData(GameSession.includePlayerWeaponsAll | GameSession.includeProjectiles, null)] // all types
    [InlineData(GameSession.includePlayerWeaponsRifle | GameSession.includePlayerWeaponsPistol, "rifle pistol")]
    [InlineData(GameSession.includeProjectiles, "")]
    public void The_flags_of_a_session_name_types_of_weapons(uint flags, string? types) =>
        Assert.Equal(
            types?.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            GameSession.GetCrewWeaponTypeLoadFilters(flags)
        );
}
