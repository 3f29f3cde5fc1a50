namespace Vaskel.Content.Effects;

/// <summary>All that the table of projectiles names, except muzzle flashes, which come with the weapons.</summary>
sealed class EffectsPack() : Pack("effects")
{
    public override void Fill(PackWriter pack)
    {
        foreach (var template in (SceneObject[])[.. Bullets.All(), .. Hits.All(), .. Wounds.All(), Explosions.Blast()])
            pack.Add("Effects.bundle", $"Assets/Content/Effects/{template.Name}.prefab", template);
    }
}
