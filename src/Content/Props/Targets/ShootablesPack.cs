namespace Vaskel.Content;

/// <summary>Things that scenarios spawn as they do people.</summary>
sealed class ShootablesPack() : Pack("shootables")
{
    public override void Fill(PackWriter pack)
    {
        foreach (var template in (SceneObject[])[FuelDrum.Make(), Pickups.Make()])
            pack.Add("Shootables.bundle", $"Assets/Content/Shootables/{template.Name}.prefab", template);
    }
}
