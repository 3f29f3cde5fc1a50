using static ModalDialog_CardReward;

namespace Vaskel.Content;

/// <summary>A chest of every kind, at the path where the game looks for it.</summary>
sealed class ChestsPack() : Pack("chests")
{
    public override void Fill(PackWriter pack)
    {
        foreach (var kind in Enum.GetValues<ChestType>().Except([ChestType.None]))
            pack.Add(
                $"Chests/{kind}.bundle",
                GameAssetManager.ChestPath($"{kind}"),
                Surfaces.WithOwnMaterials(Chests.Make(kind))
            );
    }
}
