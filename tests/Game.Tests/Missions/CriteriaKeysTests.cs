/*
 * Checks that mission conditions can be written with the shipped codes and read back unchanged.
 * The names of the states come from MissionCriteria by reflection, so a new one is tested without
 * a change here. The codes are read with Folders.Data set to the built content, which is put back
 * at the end because it is shared by all tests.
 */
using System.Reflection;

namespace Vaskel.Tests.Missions;

public sealed class CriteriaKeysTests
{
    /// <summary>
    /// Takes the static fields by the start of their names and leaves out those that end in Filter,
    /// which are not states.
    /// </summary>
    static readonly string[] states =
    [
        .. typeof(MissionCriteria)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(static field => field.Name.StartsWith("criteriaState_") && !field.Name.EndsWith("Filter"))
            .Select(static field => (string)field.GetValue(null)!),
    ];

    [Fact]
    public void Conditions_are_written_with_the_shipped_codes_and_read_back()
    {
        using var engine = new Engine();
        var dataBefore = Folders.Data;
        Folders.Data = BuiltContent.Data;
        try
        {
            var keys = MissionCriteria.Keys;
            Assert.Equal(states.Order(), keys.States.Select(static state => state.Text).Order());
            foreach (var counter in states.SelectMany(static state => new[] { state, $"enemy_{state}" }))
            {
                // A counter is coded part by part, so "enemy_kills" becomes the code of "enemy",
                // an underscore and the code of "kills".
                var code = string.Join('_', counter.Split('_').Select(keys.CriteriaTextToHash));
                Assert.Equal($"{code}>3", keys.EncodeHashes($"{counter}>3"));
                Assert.Equal($"{counter}>3", keys.DecodeHashes($"{code}>3"));
                Assert.Equal(counter, keys.DecodeCriteriaHash(code));
            }
            // "boss" stands here uncoded. A part that is no known code is read as nothing, while
            // its underscore and the part after it remain.
            Assert.Equal("_kills", keys.DecodeCriteriaHash($"boss_{keys.CriteriaTextToHash("kills")}"));
            Assert.Null(keys.DecodeHashes(null));
        }
        finally
        {
            Folders.Data = dataBefore;
        }
    }
}
