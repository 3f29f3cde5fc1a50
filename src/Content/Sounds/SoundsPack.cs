using Vaskel.Content.Sounds;

namespace Vaskel.Content;

sealed class SoundsPack() : Pack("sounds")
{
    public override bool ShipsWithProgram => true;

    public override void Fill(PackWriter pack) => pack.Add("Sounds.bundle", "Sounds", SoundCatalogue.Build());
}
