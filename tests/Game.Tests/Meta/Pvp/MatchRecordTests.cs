/*
 * Checks how the things that players write about themselves and their shots are read back from a
 * match record. Profiles, scope sightings and shots are built here, turned into text or messages
 * where needed, and read through the same methods that a game would use on a stranger's data. Text
 * that makes no sense has to lead to zero, an empty name or false, and not to an exception. No
 * test needs a running game.
 */
namespace Vaskel.Tests.Meta;

public class MatchRecordTests
{
    [Fact]
    public void A_participant_is_read_from_what_he_says_of_himself()
    {
        var buffs = new PVPSessionBuffs(8, 0, 0, 25, 0);
        var data = new PVPClientData(18, new("Ægir <b>"), "anal", "clan", ["skHead", "skVest"], "weaponRifleR1", buffs);
        // It is the PID "0" that marks a bot, so the key below needs the bot's number, 2, beside
        // it to tell one bot from another.
        var bot = new MetaPvPProfile { PID = "0", Data = data.ToJson() };

        Assert.True(bot.IsBot());
        Assert.Equal((2, "Ægir <b>", "weaponRifleR1"), (bot.BotID(), bot.ClientName(), bot.ClientWeaponID()));
        Assert.Equal(["skHead", "skVest"], bot.ClientAssets());
        Assert.Equal((8, 25), (bot.Buffs().DecoyTime(), bot.Buffs().LaserGlowDistance()));
        Assert.Equal(new ReplicaKey("0", 2), bot.ReplicaKey());
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("""{"n":"~~~~~~~"}""")] // a name that can't be decoded
    [InlineData("""{"n":null}""")]
    [InlineData("""{"b":{"d":1e30}}""")]
    [InlineData("""{"a":null,"w":null}""")]
    [InlineData("""{"si":[1],"sr":[]}""")]
    [InlineData("""{"st":"99999999999999999999"}""")]
    public void What_makes_no_sense_counts_as_not_said(string text)
    {
        // The same text goes into both fields, so each of the two readers meets it. The second may
        // give null or an object that finds nothing, and either will do.
        var stranger = new MetaPvPProfile
        {
            PID = "stranger",
            Data = text,
            Data2 = text,
        };

        Assert.Equal(0, stranger.Buffs().DecoyTime());
        Assert.True(string.IsNullOrEmpty(stranger.ClientName()));
        Assert.False(stranger.MatchSyncTime(out _));
        Assert.False(stranger.DeserializeClientData2()?.FindScopeOver(1, 0, out _) ?? false);
    }

    /// <summary>
    /// The four is no upper limit for the result, as 259 gives 7.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1)]
    [InlineData(5, 3, 1)] // there is nobody else in his team
    [InlineData(259, 0, 7)] // beyond the first row of places
    public void A_place_from_the_lobby_becomes_one_of_the_levels_four(int place, int inTeam, int spawn) =>
        Assert.Equal(spawn, new MetaPvPProfile { Pos = place }.RemappedSpawnID(4, teamSize: 1, inTeam));

    [Fact]
    public void Who_came_under_a_scope_is_told_for_that_round_only()
    {
        var said = new PVPClientData2();
        // Distances are told in hundredths, with halves rounded away from zero: 0.125 becomes
        // 0.13, -0.125 becomes -0.13 and 1.004 becomes 1.
        said.AddScopeOver(1, round: 2, new Vector3(0.125f, -0.125f, 1.004f));

        var heard = PVPClientData2.FromJson(said.ToJson())!;

        Assert.False(heard.FindScopeOver(1, round: 1, out _));
        Assert.True(heard.FindScopeOver(1, round: 2, out var distance));
        Assert.Equal(new Vector3(0.13f, -0.13f, 1), distance);
    }

    [Fact]
    public void A_reported_shot_keeps_its_time_and_place_in_the_record()
    {
        var time = new DateTime(2030, 1, 1, 12, 0, 0, 250);
        var text = ProfileManager.EncodeDateTimeUnixNano(time);
        // The bone is given with a bit set above the lower sixteen, and BoneID() has to leave that
        // out: 0x10005 is read as 5. The 250 milliseconds in the time must survive as well.
        var request = new MetaPvPShotRequest(text, 1, MetaPvPShotType.Hit, hitBoneID: 0x10005, hitRegion: 2);

        // A shot can enter a record from the request or from the message between two peers, and
        // both ways have to give the same.
        foreach (var shot in (MetaPvPShot[])[request.Recorded(0), new PeerMatchShot(0, request).PVPShot()])
        {
            Assert.Equal(time, shot.Time!.Time);
            Assert.Equal((0, 1, MetaPvPShotType.Hit), (shot.Index, shot.Index2, shot.Type));
            Assert.Equal((5, 2), (shot.BoneID(), shot.HitRegion()));
        }
    }
}
