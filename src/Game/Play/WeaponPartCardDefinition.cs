/// <summary>
/// A part of a weapon at one level of the card table. Its statistics grow evenly from here to the next definition.
/// </summary>
public sealed class WeaponPartCardDefinition : CardDefinition
{
    public string baseWeaponID = "";
    public string wpart = ""; // "ammo", "barrel", "grip", "magsize", "muzzle", "sights", "thermal", "torch" or "skin"
    public int level;
    public float costIncrement; // percent that the next level costs more than the last one
    public float range; // metres
    public float zoom;
    public float damage;
    public float accuracy; // from 0 to 1
    public float recoil; // from 0 to 1
    public int mag; // rounds
    public float thermal; // seconds
    public int torch;
    public int weaponPoints;
    public int numMissShots;
    public string prefabSet = "";
    public string prtShotSound = ""; // replaces the weapon's own
}
