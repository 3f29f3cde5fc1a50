using Vaskel.Content.Characters;

namespace Vaskel.Content.Scenarios;

/// <summary>Things that scenarios spawn, either like people or with them.</summary>
sealed class ThingsPack() : Pack("things")
{
    public override void Fill(PackWriter pack)
    {
        foreach (
            var template in (SceneObject[])
                [FuelDrum.Make(), HangingLoad.Make(), Pickups.Make(), Fighting.Knife(), Smoking.Cigarette()]
        )
            pack.Add("Things.bundle", $"Assets/Content/Things/{template.Name}.prefab", template);
    }
}
