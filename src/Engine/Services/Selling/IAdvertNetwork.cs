namespace Vaskel;

/// <summary>Shows adverts that earn the player a reward. Answers come in later frames, on the main thread.</summary>
public interface IAdvertNetwork
{
    IAdvertListener? Listener { get; set; }

    /// <summary>Sent with each advert that is watched.</summary>
    string UserId { get; set; }

    void Preload(string zone);

    /// <summary>Plays at once, without a question before or after. Always ends with the listener's OnClosing.</summary>
    void Show(string zone);
}

/// <summary>Receives an advert network's events.</summary>
public interface IAdvertListener
{
    /// <param name="error">Why no advert is available.</param>
    void OnAvailability(bool available, string? error);

    /// <summary>The advert was watched to its end.</summary>
    void OnCompleted();

    void OnFailedToDisplay();

    void OnClosing();
}
