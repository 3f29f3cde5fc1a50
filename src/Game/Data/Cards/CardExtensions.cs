/// <summary>Tells the card that stands for no card apart from others.</summary>
public static class CardExtensions
{
    public const string fakeCardIID = "fakecard";

    public static bool IsFakeCard(this MetaCard card) => card.IID?.ID == fakeCardIID;
}
