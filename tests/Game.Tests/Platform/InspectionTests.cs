/*
 * Checks how device versions are compared, how types are named and which fields are listed, with
 * two nested sample classes at the end as the material for the last two.
 */
using static UlvarHeapDump.TypeEx;

namespace Vaskel.Tests.Platforms;

public class InspectionTests
{
    /// <summary>
    /// Parts count as numbers, so 19 is above 4.4 though it sorts lower as text; a missing part
    /// counts as zero, and a word ranks below a number.
    /// </summary>
    [Theory]
    [InlineData("19", "21", -1)]
    [InlineData("19", "19.0.1", -1)]
    [InlineData("19", "19.0", 0)]
    [InlineData("19", "4.4", 1)]
    [InlineData("19", "beta", 1)]
    public void Versions_are_compared_by_their_numbers(string version, string other, int order) =>
        Assert.Equal(order, DeviceSettings.CompareVersions(version, other));

    [Theory]
    [InlineData(typeof(Dictionary<string, List<int>>), "Dictionary`2(String, List`1(Int32))")]
    [InlineData(typeof(Outer.Inner), "InspectionTests.Outer.Inner")]
    [InlineData(typeof(List<>), "List`1")]
    public void A_type_is_named_with_what_it_is_made_of(Type type, string name) =>
        Assert.Equal(name, GetFormattedName(type));

    /// <summary>
    /// Outer gives shared and hidden first, then Inner gives own and once more the public shared
    /// that it inherits.
    /// </summary>
    [Fact]
    public void An_objects_fields_include_the_private_ones_of_its_base_types() =>
        Assert.Equal(
            ["shared", "hidden", "own", "shared"],
            EnumerateAllFields(typeof(Outer.Inner)).Select(static field => field.Name)
        );

    class Outer
    {
        public int shared = 1;
        readonly int hidden = 2;

        public override string ToString() => $"{hidden}";

        public class Inner : Outer
        {
            public int own = 3;
        }
    }
}
