/*
 * Fill builds the sound catalogue when it is called and adds it as one bundle.
 */
using Vaskel.Content.Sounds;

namespace Vaskel.Content;

sealed class SoundsPack()
    : Pack("sounds", "Engine/Audio", "Engine/Files", "Game/Assets", "Content/Packs", "Content/Sounds")
{
    public override void Fill(PackWriter pack) => pack.Add("Sounds.bundle", "Sounds", SoundCatalogue.Build());
}
