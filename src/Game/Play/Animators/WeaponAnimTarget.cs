/// <summary>Marks a part of a weapon's model that moves, such as its bolt.</summary>
public sealed class WeaponAnimTarget : ScriptComponent
{
    public WeaponAnimRoot.WeaponAnimComponentID animComponentID;
}
