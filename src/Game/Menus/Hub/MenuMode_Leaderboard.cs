// UNFINISHED: closed; it shows no boards yet.
/// <summary>The best players and cartels.</summary>
public sealed class MenuMode_Leaderboard() : ClosedScreen("MenuScene_Leaderboard");
