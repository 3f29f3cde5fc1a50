/*
 * Plays a text card in place of an advert and reports to the listener as a network would. Preload
 * makes one advert available in the next frame, and Show uses it up. Show then starts an operation
 * that draws over the picture, counts the time, and hands its outcome to Close. Without a loaded
 * advert, the listener hears of a failure and then of the closing, one frame later.
 */
namespace Vaskel;

/// <summary>Stands in for an advert network: covers the picture for five seconds. Escape skips it.</summary>
/// <param name="nextCard">Provides the text for each advert.</param>
public sealed class LocalAdvertNetwork(Func<LocalAdvertNetwork.Card> nextCard) : IAdvertNetwork
{
    public const float Seconds = 5;

    bool loaded;

    public IAdvertListener? Listener { get; set; }

    public string UserId { get; set; } = "";

    public void Preload(string zone) =>
        NextFrame.Run(() =>
        {
            loaded = true;
            Listener?.OnAvailability(true, error: null);
        });

    public void Show(string zone)
    {
        if (loaded)
            Engine.Current.Operations.Start(new Showing(nextCard(), Close));
        else
            NextFrame.Run(() =>
            {
                Listener?.OnFailedToDisplay();
                Listener?.OnClosing();
            });
        // One Preload pays for one Show. If both are called in the same frame, Show fails, since
        // loading finishes a frame later, and the advert is then there for the next Show.
        loaded = false;
    }

    void Close(bool watched)
    {
        if (watched)
            Listener?.OnCompleted();
        Listener?.OnClosing();
    }

    /// <param name="Text">Contains its own line breaks.</param>
    public sealed record Card(string Heading, string Text, string Footer);

    sealed class Showing : EngineOperation
    {
        const string LargeStyle = "advertLarge";
        const string SmallStyle = "advertSmall";

        static readonly Colour ground = new(0.08f, 0.1f, 0.13f);
        static readonly Colour faint = new(0.64f, 0.69f, 0.73f);
        static readonly Colour accent = new(0.95f, 0.66f, 0.23f);

        readonly Card card;
        readonly Action<bool> ended;

        public Showing(Card card, Action<bool> ended)
        {
            (this.card, this.ended) = (card, ended);
            // The text sizes are set once, from the height at the start: 1080 pixels give large
            // text of size 60. The areas follow the screen with each drawing.
            Overlay.Styles[LargeStyle] = new LabelStyle(Screen.Height / 18, Centred: true, Fitted: true);
            Overlay.Styles[SmallStyle] = new LabelStyle(Screen.Height / 32, Centred: true, Fitted: true);
            Overlay.DrawingOnTop += Draw;
        }

        protected internal override void OnFrame()
        {
            // Unscaled time lets the advert run on while the game's time stands still. A frame of
            // 0.02 seconds adds 0.004.
            Progress += Time.UnscaledDelta / Seconds;
            // An advert that reaches its end counts as watched, even if Escape is pressed in that
            // same frame.
            var watched = Progress >= 1;
            if (!watched && !Input.KeyPressed(Key.Escape))
                return;
            // Drawing stops and the operation finishes before the listener hears of it, so its
            // code runs with this advert already gone.
            Overlay.DrawingOnTop -= Draw;
            Finish();
            ended(watched);
        }

        /// <summary>
        /// Turns fractions of the screen into pixels, so the layout fits every resolution.
        /// </summary>
        static Rect Share(float x, float y, float width, float height) =>
            new(x * Screen.Width, y * Screen.Height, width * Screen.Width, height * Screen.Height);

        void Draw()
        {
            Overlay.Fill(Share(0, 0, 1, 1), ground);
            Overlay.Fill(Share(0.3f, 0.66f, 0.4f, 0.006f), faint with { A = 0.25f });
            // Grows over the faint bar: at half time it is 0.2 of the screen wide, out of 0.4.
            Overlay.Fill(Share(0.3f, 0.66f, 0.4f * Progress, 0.006f), accent);
            Overlay.Write(Share(0.05f, 0.42f, 0.9f, 0.2f), card.Text, LargeStyle);
            Overlay.Colour = accent;
            Overlay.Write(Share(0.05f, 0.32f, 0.9f, 0.05f), card.Heading, SmallStyle);
            Overlay.Colour = faint;
            Overlay.Write(Share(0.05f, 0.7f, 0.9f, 0.1f), card.Footer, SmallStyle);
        }
    }
}
