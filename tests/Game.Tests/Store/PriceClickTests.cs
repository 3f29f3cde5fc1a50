/*
 * Checks which clicks on a purchase button count when they come at a given pace and with frames of
 * a given length. Sell shows the price with a click handler that counts purchases and, depending
 * on Then, hides the store behind a film or puts a modal reward over it. Click presses by the
 * clock and reports how often the price was on top and looked live at that moment. The tests
 * compare this number with the purchases: a separate click on a live price must buy, while the
 * second of a double click must not. Sell has to come before Click.
 */
using Vaskel.Content.Screens;
using Vaskel.Tests.Ui;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Store;

/// <summary>
/// Two hands at a price: one buys again and again, the other clicks once too often. Machines that draw with their processor
/// take long for each frame.
/// </summary>
public sealed class PriceClickTests : IDisposable
{
    /// <summary>
    /// Shorter than the slow frames of 0.09 and 0.12 seconds, so press and release can fall into
    /// the same frame there.
    /// </summary>
    const float SecondsHeld = 0.08f;
    const float FilmSeconds = 1.5f;
    const int Cards = 2;

    readonly TestScreen screen = new();
    readonly UIButton price = Widgets.PurchaseButton().At(Anchor.TopLeft);
    int bought;
    bool usesFinger;

    /// <summary>What a purchase brings up, before the price is there again.</summary>
    public enum Then
    {
        Nothing,
        Film,
        Reward,
    }

    /// <summary>
    /// Each combination of outcome, pace and frame length is a case of its own: 3 * 4 * 4 = 48.
    /// </summary>
    public static MatrixTheoryData<Then, float, float> SteadyHands { get; } =
        new(Enum.GetValues<Then>(), [0.6f, 0.8f, 1, 1.2f], [1 / 60f, 0.06f, 0.09f, 0.12f]);

    public static MatrixTheoryData<Then, float, float> HastyHands { get; } =
        new(Enum.GetValues<Then>(), [0.15f, 0.25f, 0.35f], [1 / 60f, 0.06f, 0.09f, 0.12f]);

    public void Dispose() => screen.Dispose();

    [Theory]
    [MemberData(nameof(SteadyHands))]
    public void Every_separate_click_on_a_price_that_looks_live_buys(Then then, float pace, float frame)
    {
        Sell(then, frame);

        var live = Click(times: 24, pace);

        // Neither a click that looked live may be lost nor one on a resting price be counted.
        Assert.Equal(live, bought);
        // Guards against a price that passes by never being live. With nothing in between, all 24
        // clicks must find it so; behind a film or a reward at least 4.
        Assert.InRange(live, then == Then.Nothing ? 24 : 4, 24);
    }

    [Theory]
    [MemberData(nameof(HastyHands))]
    public void The_second_of_a_double_click_buys_nothing(Then then, float pace, float frame)
    {
        Sell(then, frame);

        Click(times: 2, pace);

        Assert.Equal(1, bought);
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.12f)]
    public void Who_hammers_at_a_price_sees_it_wait_until_he_pauses(float frame)
    {
        Sell(Then.Nothing, frame);

        var live = Click(times: 12, pace: 0.3f);
        Assert.Equal((2, 1), (live, bought)); // a double click, and then the veil
        // The pause brings the price back, and the next click is the second purchase altogether.
        screen.Wait(1.2f);
        Click(times: 1, pace: 1);

        Assert.Equal(2, bought);
    }

    /// <summary>A click for the purchase, one for each card, and one too many.</summary>
    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(1.2f, false)]
    [InlineData(0.7f, true)]
    public void Who_clicks_once_too_often_on_his_way_through_a_reward_buys_no_second_one(float pace, bool byFinger)
    {
        Sell(Then.Reward, frame: 1 / 60f);
        usesFinger = byFinger;

        // With two cards these are four clicks: the first buys, two take the cards away, and the
        // fourth meets the price that has just come back.
        Click(times: 1 + Cards + 1, pace);
        Assert.Equal(1, bought);
        screen.Wait(1);
        Click(times: 1, pace);

        Assert.Equal(2, bought);
    }

    [Fact]
    public void A_hand_that_comes_from_elsewhere_finds_the_price_live_at_once()
    {
        Sell(Then.Reward, frame: 1 / 60f);
        Click(times: 1 + Cards, pace: 0.6f);
        // The pointer has rested on the same spot through the reward, so the price that reappears
        // beneath it doesn't react yet.
        Assert.False(price.Operates);

        // Moving within the button is enough to make it live, without any time passing.
        screen.Point(110, 20);
        Assert.True(price.Operates);
        Click(times: 1, pace: 1);

        Assert.Equal(2, bought);
    }

    void Sell(Then then, float frame)
    {
        KitAssets.ShowWithoutPack();
        var store = screen.Show(price).SceneObject;
        // The reward's card lies in the same corner as the price, so a pointer that doesn't move
        // hits one and then the other.
        var card = ButtonAround(Box(120, 40), Look.Quiet).At(Anchor.TopLeft).To(out UIButton top);
        var reward = screen.Show(Root("Reward", card).Set(static root => root.Modal = true)).SceneObject;
        reward.Active = false;
        var film = new SceneObject("Film");
        var cardsLeft = 0;
        // Each release takes one card: from 2 to 1 the reward stays, at 0 it closes and uncovers
        // the price.
        top.onReleaseEvent += _ => reward.Active = --cardsLeft > 0;
        var view = price.Get<XUIPurchaseButton>()!;
        view.SetClickHandler(_ =>
        {
            bought++;
            store.Active = then != Then.Film;
            reward.Active = then == Then.Reward;
            cardsLeft = Cards;
            // The film is only a time span, after which the store is shown again. The tween hangs
            // on an object of its own because the store is inactive meanwhile.
            if (then == Then.Film)
                Tween.After(film, FilmSeconds, () => store.Active = true);
        });
        view.InstallEventHandlers();
        screen.FrameSeconds = frame;
        screen.Point(50, 20);
        screen.Wait(1);
    }

    /// <summary>Clicks at a steady pace, which doesn't wait for frames.</summary>
    /// <returns>How often the price was there and looked live.</returns>
    int Click(int times, float pace)
    {
        var (live, start) = (0, Time.PreciseUnscaledNow);
        for (var click = 0; click < times; click++)
        {
            // Counted from the start and not from the last click, so that frame lengths don't add
            // up: at a pace of 0.6 the third click is due at 1.2 seconds.
            StepUntil(start + click * pace);
            // Looked at before the press, since the press itself may change what lies on top or
            // whether the price operates.
            if (UIRoot.HitsAt(new Vector3(Input.Pointer, 0)) is [var hit, ..] && hit.element == price && price.Operates)
                live++;
            if (usesFinger)
                screen.Hand.BeginTouch(1, Input.Pointer);
            else
                screen.Hand.PressButton();
            StepUntil(start + click * pace + SecondsHeld);
            if (usesFinger)
                screen.Hand.EndTouch(1, Input.Pointer);
            else
                screen.Hand.ReleaseButton();
        }
        screen.Step(3);
        return live;
    }

    void StepUntil(double moment)
    {
        // Stops at the last frame before the moment, as one more would reach or pass it. With
        // frames of 0.12 seconds the release, due after 0.08, therefore follows the press without
        // a step between them.
        while (Time.PreciseUnscaledNow + screen.FrameSeconds < moment)
            screen.Step();
    }
}
