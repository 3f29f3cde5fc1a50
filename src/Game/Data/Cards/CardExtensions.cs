/// <summary>Recognises the placeholder card.</summary>
public static class CardExtensions
{
    public const string fakeCardIID = "fakecard";

    /// <summary>
    /// False if IID is null, since null never equals the constant.
    /// </summary>
    public static bool IsFakeCard(this MetaCard card) => card.IID?.ID == fakeCardIID;
}
