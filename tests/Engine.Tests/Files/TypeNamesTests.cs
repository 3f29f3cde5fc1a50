/*
 * Checks that TypeNames.Find accepts short, full and assembly-qualified names, gives null for an
 * unknown one, and undoes TypeNames.Of.
 */
namespace Vaskel.Tests;

public class TypeNamesTests
{
    /// <summary>
    /// Shares its short name with Other.Twin, so the stored name must carry more than that to lead
    /// back.
    /// </summary>
    sealed class Twin;

    static class Other
    {
        public sealed class Twin;
    }

    [Theory]
    [InlineData("Transform", typeof(Transform))]
    [InlineData("Vaskel.Transform", typeof(Transform))]
    [InlineData("Vaskel.Transform, Some.Module, Version=1.0.0.0", typeof(Transform))]
    [InlineData("System.Single", typeof(float))]
    [InlineData("Nobody", null)]
    public void Data_may_name_a_type_in_short_or_in_full(string name, Type? type) =>
        Assert.Equal(type, TypeNames.Find(name));

    [Theory]
    [InlineData(typeof(Transform))]
    [InlineData(typeof(Twin))]
    [InlineData(typeof(Other.Twin))]
    public void The_name_that_is_stored_leads_back_to_its_type(Type type) =>
        Assert.Equal(type, TypeNames.Find(TypeNames.Of(type)));
}
