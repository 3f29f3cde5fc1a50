/// <summary>Marks a place on a weapon's model from which the menus look at it; its name begins with "Camera_".</summary>
public sealed class WeaponViewLocator : ScriptComponent;
