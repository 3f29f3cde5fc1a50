/// <summary>Whether a reference unit is one screen unit or two.</summary>
public enum UIDefinition
{
    Invalid = -1,
    SD,
    HD,
}
