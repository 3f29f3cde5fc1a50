/// <summary>Stands for the current mission until the first one starts, so that reports always find one.</summary>
public sealed class MissionInstanceNull : MissionInstance;
