namespace Vaskel.Content.Characters;

/// <summary>What grows on a face.</summary>
public enum Beard
{
    None,
    Moustache,
    Goatee,
    Full,
}
