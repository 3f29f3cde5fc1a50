namespace Vaskel.Content;

sealed class LevelsPack() : Pack("levels", "Engine", "Game", "Content/Building", "Content/Levels", "Content/Props")
{
    public override void Fill(PackWriter pack) =>
        pack.AddScene("FiringRange.bundle", $"Levels/{FiringRange.Name}", FiringRange.Make());
}
