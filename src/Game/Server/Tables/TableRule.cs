/// <summary>One thing that must hold for served tables. The game forgives a name that leads nowhere; the rules don't.</summary>
abstract class TableRule
{
    public abstract IEnumerable<TableFault> Check(TableContents tables);

    protected static TableFault Grave(string text) => new(text, IsGrave: true);

    /// <summary>Players can do with it, and it may be meant.</summary>
    protected static TableFault Odd(string text) => new(text, IsGrave: false);
}
