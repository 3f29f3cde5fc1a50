/// <summary>For authors of offers: shows all that the server has of one kind, one after the other.</summary>
public sealed class OfferControllerDebug : OfferController
{
    const float SecondsForEach = 2;
    const float SecondsToBeginAgain = 0.01f;

    /// <summary>
    /// The ids shown in the present round. They go along with each request, and their number
    /// appears in the title; an empty list begins a new round.
    /// </summary>
    readonly List<string> ignorePermutations = [];
    float timer; // 0 while the server is being asked

    public override void Populate(ItemData data, Action? onPurchase, bool forcedPopup)
    {
        base.Populate(data, onPurchase, forcedPopup);
        PopulateDebugInfo(data);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // The countdown stops at exactly 0, so one frame sends the request and the later ones send
        // none until Answered sets the timer again. With 0.01 s left and a frame of 0.02 s, the
        // result is 0 and the request goes out.
        if (timer > 0 && (timer = MathF.Max(0, timer - Time.Delta)) == 0)
            ProfileManager.Instance.RequestOffer(data!.metaType, [.. ignorePermutations], Answered);
    }

    void PopulateDebugInfo(ItemData offer)
    {
        timer = SecondsForEach;
        ignorePermutations.Add(offer.id ?? "");
        textBlockTitle.SetShown(true);
        textBlockTitle?.Text = $"Dynamic Offer ({offer.metaType}:{ignorePermutations.Count})";
        Bound<UITextBlock>("INFO")?.Text = string.Concat(
            offer.Rewards().Select(static reward => new FriendlyIDData(reward).cardID + "\n")
        );
    }

    void Answered(RequestHandle reply)
    {
        if (reply.AckResponse() || reply.ResponseFail || ProfileManager.Instance.Offer is not { } offer)
        {
            ignorePermutations.Clear();
            // Has to be above 0, because OnFrame takes 0 to mean that a request is under way and
            // would not ask again.
            timer = SecondsToBeginAgain;
        }
        else if (this.Alive())
        {
            PopulateDebugInfo(new ItemData(data!.metaType, offer));
        }
    }
}
