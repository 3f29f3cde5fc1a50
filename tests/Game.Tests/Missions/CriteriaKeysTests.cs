namespace Vaskel.Tests.Missions;

public sealed class CriteriaKeysTests
{
    [Fact]
    public void Conditions_are_written_with_the_codes_of_the_file_and_read_back()
    {
        using var engine = new Engine();
        var dataBefore = Folders.Data;
        Folders.Data = Directory.CreateTempSubdirectory("vaskel-keys-").FullName;
        try
        {
            File.WriteAllText(
                Path.Combine(Folders.Data, MissionCriteria.CriteriaKeysFile),
                """[{"criteriaID":"kills","criteriaIDHash":"#1","classID":"guard","classIDHash":"#2"},{"instanceID":"boss"}]"""
            );

            Assert.Equal("#2_#1>3", MissionCriteria.Keys.EncodeHashes("guard_kills>3"));
            Assert.Equal("guard_kills>3", MissionCriteria.Keys.DecodeHashes("#2_#1>3"));
            Assert.Equal("guard_", MissionCriteria.Keys.DecodeCriteriaHash("#2_boss"));
            Assert.Null(MissionCriteria.Keys.DecodeHashes(null));
        }
        finally
        {
            Directory.Delete(Folders.Data, recursive: true);
            Folders.Data = dataBefore;
        }
    }
}
