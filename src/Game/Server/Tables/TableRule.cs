/// <summary>A condition that served tables must meet. The game tolerates invalid references, the rules don't.</summary>
abstract class TableRule
{
    public abstract IEnumerable<TableFault> Check(TableContents tables);

    protected static TableFault Grave(string text) => new(text, IsGrave: true);

    /// <summary>A fault that players can live with, and that may be intended.</summary>
    protected static TableFault Odd(string text) => new(text, IsGrave: false);
}
