/// <summary>What is loaded to be played: a mission, or the menus.</summary>
public sealed class GameSession;
