/*
 * Packs the sound bank, built anew at each fill, as one bundle.
 */
using Vaskel.Content.Sounds;

namespace Vaskel.Content;

sealed class SoundsPack() : Pack("sounds")
{
    public override void Fill(PackWriter pack) =>
        pack.Add("Sounds.bundle", GameFlowController.SoundsPath, SoundCatalogue.Build());
}
