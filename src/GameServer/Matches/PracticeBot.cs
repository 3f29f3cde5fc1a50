namespace Vaskel.GameServer;

/// <summary>
/// Plays against a player who finds no other. It sees nothing of the level and goes by the clock: its scope glints
/// while it takes aim, and each shot is likelier to hit than the one before.
/// </summary>
static class PracticeBot
{
    const double FirstKillOfABeginner = 35; // seconds of play; by then the player has seen for a while where the bot is
    const double FirstKillOfAMaster = 20;
    const double AimTime = 3;
    const double ChanceOfABeginner = 0.05; // how much likelier each shot is to hit than the one before
    const double ChanceOfAMaster = 0.2;
    const float TrophiesOfAMaster = 2000;
    const int Head = 0; // the part that the bot hits, which counts in every kind of duel

    public static void Join(Match match, Request request)
    {
        var tables = request.Tables;
        var data = new PVPClientData(
            botID: 0,
            new MetaUTF8String("Practice bot"),
            analID: "BOT",
            analClanID: "",
            Clothes(tables),
            tables.Cards.First(ClientData.IsRifle).friendlyID,
            new PVPSessionBuffs()
        );
        var trophies = match.Seats.Select(static seat => seat.Profile.Trophy).FirstOrDefault();
        match.Sit(
            new Seat
            {
                Profile =
                {
                    PID = PVPExtensions.PracticeBot,
                    Data = data.ToJson(),
                    Trophy = trophies,
                },
            },
            request
        );
    }

    public static bool IsIn(Seat seat) => seat.Profile.PID == PVPExtensions.PracticeBot;

    /// <summary>Does what has become due since the player's game last asked.</summary>
    public static void Play(Match match, int seat, Poses poses, DateTime now)
    {
        var player = poses.Of(match, 1 - seat);
        var pose = poses.Of(match, seat);
        pose.Heard = now;
        pose.Data = new PVPClientData2 { st = player.Data.st }; // the bot loads the level as fast as he does
        pose.Rot = Facing(player, now);
        if (match.PlayStart is not { } start || match.State != MetaPvPState.Playing || match.Decided != null)
            return;
        var fired = match.Shots.Count(shot => shot.Index == seat && shot.Time!.Time >= match.StartTime);
        var (second, hits) = Shots(match, seat).ElementAt(fired);
        var due = start.AddSeconds(second);
        pose.Data.ss = now >= due.AddSeconds(-AimTime);
        if (now < due)
            return;
        var type = hits ? MetaPvPShotType.Kill : MetaPvPShotType.Miss;
        match.Enter(new MetaPvPShot(new ServerTime(now), seat, 1 - seat, 0, Head, type), now);
    }

    /// <summary>The bot's shots in this round, in seconds from the start of play. They are always the same.</summary>
    static IEnumerable<(double Second, bool Hits)> Shots(Match match, int seat)
    {
        var profile = match.Seats[seat].Profile;
        var chance = new Random(profile.Pos ^ match.Round);
        var skill = Math.Clamp(profile.Trophy / TrophiesOfAMaster, 0, 1);
        var step = double.Lerp(ChanceOfABeginner, ChanceOfAMaster, skill);
        var firstKill = double.Lerp(FirstKillOfABeginner, FirstKillOfAMaster, skill);
        var second = AimTime;
        for (var shot = 1; ; shot++)
        {
            second += 5 + 6 * chance.NextDouble();
            yield return (second, chance.NextDouble() < shot * step && second >= firstKill);
        }
    }

    /// <summary>Towards the place that the player looks from, as far as that is known, and never quite still.</summary>
    static float[] Facing(Pose player, DateTime now)
    {
        var phase = now.TimeOfDay.TotalSeconds;
        return [player.Rot[0] + 180 + 4 * (float)Math.Sin(phase * 0.9), -player.Rot[1] + (float)Math.Sin(phase * 0.7)];
    }

    static List<string> Clothes(Tables tables) =>
        [
            .. tables
                .Cards.OfType<GearCardDefinition>()
                .Where(static gear => gear.skinPart.Length > 0)
                .DistinctBy(static gear => gear.gearSlot)
                .Select(static gear => gear.skinPart),
        ];
}
