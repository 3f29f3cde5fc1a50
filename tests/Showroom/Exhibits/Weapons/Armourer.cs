using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Puts a weapon together as the game does.</summary>
public static class Armourer
{
    public static SceneObject Assemble(WeaponModel model, int look)
    {
        var weapon = new SceneObject(model.Name);
        weapon.Add<MetaWeaponRoot>().ComposeWeapon(model.Templates(look));
        return weapon;
    }
}
