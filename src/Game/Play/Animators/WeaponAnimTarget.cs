/// <summary>Marks a moving part of a weapon's model, such as its bolt.</summary>
public sealed class WeaponAnimTarget : ScriptComponent
{
    public WeaponAnimRoot.WeaponAnimComponentID animComponentID;
}
