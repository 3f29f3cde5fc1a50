/// <summary>A weapon in somebody's hands.</summary>
public sealed class WeaponController : ScriptComponent
{
    string weaponType = "";

    /// <summary>The name of its kind on its card, such as "rifle".</summary>
    public string GetWeaponType() => weaponType;

    public void SetWeaponType(string type) => weaponType = type;
}
