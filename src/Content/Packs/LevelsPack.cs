/*
 * Stores the firing range as a scene with two roots, the range itself and a player made from the
 * Warden rifle.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Content;

sealed class LevelsPack()
    : Pack(
        "levels",
        "Engine",
        "Game",
        "Content/Building",
        "Content/Characters",
        "Content/Effects",
        "Content/Levels",
        "Content/Packs",
        "Content/Props",
        "Content/Timelines",
        "Content/Weapons"
    )
{
    /// <summary>
    /// AddScene post-processes the roots before it stores them, so both must be complete by then.
    /// </summary>
    public override void Fill(PackWriter pack) =>
        pack.AddScene(
            "FiringRange.bundle",
            $"Levels/{FiringRange.Name}",
            FiringRange.Make(),
            RangePlayer.Make(Rifles.Warden())
        );
}
