using Ulvar;

/// <summary>
/// One match between two players. Neither knows the other's machine: each tells the server what its own player does, and
/// gets back the record of the whole match, from which replicas show the opponent.
/// </summary>
public sealed partial class PVPMatch
{
    /// <summary>The entry cost of a match that the player came back to.</summary>
    public const int PaidBefore = -1;

    public readonly PVPMatchDefinition PVPMatchDefinition;

    /// <summary>This player's seat on the server.</summary>
    public readonly string MatchKey;

    public readonly DateTime MatchCreateTime;

    readonly bool matchResumed;
    readonly int costOnJoin;
    readonly Dictionary<ReplicaKey, string> clientNamesMap = []; // as they were first heard

    /// <param name="cost">The energy that was paid to enter.</param>
    /// <param name="session">What was stored of a match that is resumed.</param>
    public PVPMatch(PVPMatchDefinition definition, MetaPvPSearch search, int cost, PVPManager.SessionInfo? session)
    {
        PVPMatchDefinition = definition;
        pvpSearch = search;
        MatchKey = search.UID;
        matchResumed = session != null;
        costOnJoin = cost;
        MatchCreateTime = session == null ? ServerNow : new DateTime(session.t, DateTimeKind.Utc);
        // Whoever opens a lobby is alone in it at first, and stays first in the record.
        LobbyOwner = matchResumed ? search.Profiles is [var first, ..] && first.IsMe() : search.Profiles.Count == 1;
        if (matchResumed)
            ResumeRounds();
        else
            shotsTaken = search.Shots?.Count ?? 0;
        OnLobbySearchUpdate(search);
        RegisterMatchModes();
        SetMode(matchResumed && MatchComplete ? matchMode_missionMatchEndResumed : matchMode_lobby);
    }

    /// <summary>The match, as the server last told of it.</summary>
    public MetaPvPSearch pvpSearch { get; private set; }

    /// <summary>What all seats of the match have in common.</summary>
    public string CommonMatchKey => MatchKey.Split(' ')[0];

    public MetaPvPProfile? MyProfile => pvpSearch.Profiles.Find(static profile => profile.IsMe());

    public int MyProfileIndex => pvpSearch.Profiles.FindIndex(static profile => profile.IsMe());

    public MetaPvPProfile? OpponentProfile1v1 => pvpSearch.Profiles.Find(static profile => !profile.IsMe());

    public int OpponentProfileIndex1v1 => pvpSearch.Profiles.FindIndex(static profile => !profile.IsMe());

    static DateTime ServerNow => ProfileManager.Instance.GetServerTime();

    public MetaPvPProfile? Profile(int team, int member)
    {
        foreach (var profile in pvpSearch.Profiles)
        {
            if (profile.Team == team && member-- == 0)
                return profile;
        }
        return null;
    }

    public MetaPvPProfile Profile(int index) => pvpSearch.Profiles[index];

    public MetaPvPProfile? Profile(ReplicaKey key) => FindProfile(key);

    public MetaPvPProfile? FindProfile(ReplicaKey key) =>
        FindProfileIndex(key) is >= 0 and var index ? pvpSearch.Profiles[index] : null;

    /// <summary>-1 for somebody who isn't in the match.</summary>
    public int FindProfileIndex(ReplicaKey key) => pvpSearch.Profiles.FindIndex(profile => profile.ReplicaKey() == key);

    /// <param name="replicaKey">Null for the player on this machine.</param>
    public int GetTeam(ReplicaKey? replicaKey) =>
        (replicaKey == null ? MyProfile : FindProfile(replicaKey))?.Team ?? -1;

    /// <summary>The name to show; empty for somebody who isn't in the match.</summary>
    public string ClientName(ReplicaKey replicaKey) => clientNamesMap.GetValueOrDefault(replicaKey, "");

    public string ClientName(MetaPvPProfile profile) => ClientName(profile.ReplicaKey());

    /// <summary>Where the participant can be seen; the origin if he can't.</summary>
    public Vector3 ProfilePosition(int index) =>
        index >= 0 && index < pvpSearch.Profiles.Count
            ? ReplicaManager.Instance.ReplicaGameObject(Profile(index).ReplicaKey())?.Transform.Position ?? default
            : default;

    public string GameModeInfoText() => PVPMatchDefinition.ResolvedModeName();

    /// <summary>Takes the match's record from the answer to any request.</summary>
    void OnLobbySearchUpdate(MetaPvPSearch? search)
    {
        if (search == null)
            return;
        pvpSearch = search;
        foreach (var profile in search.Profiles)
        {
            var key = profile.ReplicaKey();
            if (!key.ValidatePVPKey())
                continue;
            if (profile.ClientData != null)
                clientNamesMap.TryAdd(key, UITextBlock.EscapeTags(profile.ShownName()));
            if (Speaks(profile))
                reports.TryAdd(key, new Report());
        }
    }

    /// <summary>What the server calls a participant for whom this machine speaks.</summary>
    string SeatOf(ReplicaKey key) => $"{CommonMatchKey} {FindProfileIndex(key)}";

    /// <summary>Whether this machine reports for him to the server.</summary>
    bool Speaks(MetaPvPProfile profile) => profile.IsBot() ? LobbyOwner : profile.IsMe();
}
