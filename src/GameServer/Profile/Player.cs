using System.Runtime.CompilerServices;
using static MetaMessageResponseID;
using From = LeaderboardManager.LeaderboardItem.From;

namespace Vaskel.GameServer;

/// <summary>A player during one request. Handlers only change him; his game is then told what differs.</summary>
sealed partial class Player(PlayerRecord record, Request request)
{
    readonly List<MetaID> removed = [];

    public PlayerRecord Record => record;

    public Profile Profile => record.Profile;

    public IReadOnlyList<MetaCard> Cards => record.Cards;

    /// <summary>Where the player's earnings from this request come from.</summary>
    public From Source { get; init; } = SourceOf(record, request);

    public Random Chance => request.Server.Chance;

    Tables Tables => request.Tables;

    /// <summary>Makes the reply bring the whole profile, changed or not.</summary>
    public void TellEverything() => record.Notes.HasNews = true;

    public void SaveAndTell()
    {
        Ratings.Update(this, Tables);
        var known = record.Notes.HasNews ? PlayerTexts.Blank : record.Stored;
        record.Notes.HasNews = false;
        var present = record.Write();
        request.Store.Save(record, present);
        var reply = request.Reply;
        if (present.Profile != known.Profile)
            reply.AddJson(ResponseProfile, present.Profile);
        var missions = present.Missions.Except(known.Missions).ToList();
        missions.ForEach(mission => reply.AddJson(ResponseMetaMissionStats, mission));
        removed.ForEach(id => reply.Add(ResponseRemoveCard, new { IID = id }));
        var cards = present.Cards.Except(known.Cards).ToList();
        if (cards.Count == 0 && missions.Count > 0)
            cards.AddRange(present.Cards.Take(1)); // the game looks at its locks again only when a card arrives
        if (cards.Count > 0)
            reply.AddCards(cards);
    }

    static From SourceOf(PlayerRecord record, Request request) =>
        request.Type.StartsWith("PvP", StringComparison.Ordinal) ? From.PvP
        : request.Type != "EndMission" || record.Notes.Mission is not { } open ? From.Any
        : request.Tables.Campaign.Mission(open.Key)?.Type switch
        {
            "arena" => From.Arena,
            "path" => From.Path,
            _ => From.Story,
        };

    /// <summary>The value that the player's game uses for a constant that experiments can change.</summary>
    /// <param name="constant">Its last word is the constant's name in the experiments.</param>
    public string Alternative(MetaABTestString constant, [CallerArgumentExpression(nameof(constant))] string name = "")
    {
        var experiment = MetaExperiments.Find(Tables.Experiments, name.Split('.')[^1], Profile.Country, request.Now);
        return constant.ValueFor(Profile, experiment, request.Now);
    }

    /// <summary>Whether a gate of the tables is open for the player, by the same rule as in his game.</summary>
    public bool Meets(string? condition)
    {
        if (string.IsNullOrEmpty(condition))
            return true;
        var context = new ExpressionContext(name =>
            name == "pvpWeaponReq"
                ? (DuelEntry.IsOpenTo(this, Tables) ? 1 : 0)
                : ProfileParameters.Resolve(name, FindCard)
        );
        ProfileParameters.SetBasics(context, Profile, request.Now);
        ProfileParameters.SetMissions(context, record.Missions, key => Tables.Campaign.Mission(key)?.Region.regionID);
        ProfileParameters.SetCards(context, Cards, Tables.Card);
        var hero = Cards.Select(card => Tables.Card(card.FID)).OfType<HeroCardDefinition>().FirstOrDefault();
        context.SetParameterValue("heroLevel", hero?.level ?? 0);
        var worn = FindCard(LoadoutRequests.StoryGear)?.AssignedIIDs ?? [];
        ProfileParameters.SetGear(context, Cards.Where(card => worn.Contains(card.IID)));
        return ExpressionEvaluator.Evaluate(condition, context) == 1;
    }
}
