/// <summary>Used until the first mission starts, so that there is always a mission to report to.</summary>
public sealed class MissionInstanceNull : MissionInstance;
