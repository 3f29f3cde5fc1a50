using System.Reflection;

namespace Vaskel.Tests;

public class SystemFactsTests
{
    [Fact]
    public void Every_fact_can_be_had_without_a_window() =>
        Assert.All(
            typeof(SystemFacts).GetProperties(BindingFlags.Public | BindingFlags.Static),
            fact => Assert.NotNull(fact.GetValue(null))
        );
}
