namespace Vaskel.Content.Characters;

/// <summary>Something that a person wears or carries on the body.</summary>
public abstract record Clothing(Colour Colour)
{
    /// <summary>Whether hair has to lie flat under it.</summary>
    internal virtual bool PressesHair => false;

    /// <summary>
    /// The colour's alpha: two thirds is tinted by the first colour of a colour set, one third by the second.
    /// </summary>
    internal virtual float Tint => 1;

    internal abstract void AddTo(BodyMesh body);
}
