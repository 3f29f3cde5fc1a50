// UNFINISHED: only the record of an offer, without its goods, prices and times.
/// <summary>The offers that are running.</summary>
public static class OfferController
{
    public sealed class ItemData
    {
        public bool purchased;
        public string characterSkin = ""; // who presents it on the story board

        public bool IsStoryBoardOffer() => characterSkin != "";
    }
}
