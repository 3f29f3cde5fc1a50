namespace Vaskel.Content.Tests;

/// <summary>The server looks for these faults as well, when it starts with tables that somebody has changed.</summary>
sealed class TablesResolve : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content) =>
        TableCheck.Run(content.Tables).Select(fault => fault.Text);
}
