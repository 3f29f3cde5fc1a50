/// <summary>A copy of a game asset that stands in a scene.</summary>
public interface IGameAssetInstance;
