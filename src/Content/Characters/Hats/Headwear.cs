namespace Vaskel.Content.Characters;

/// <summary>Something on the head, over the hair.</summary>
public abstract record Headwear(Colour Colour) : Clothing(Colour)
{
    internal override bool PressesHair => true;

    /// <param name="skull">The head that wears it.</param>
    internal abstract Shape Make(Skull skull);

    internal override void AddTo(BodyMesh body) => body.Carry("Head", Make(body.Skull).At(Skull.Place));
}
