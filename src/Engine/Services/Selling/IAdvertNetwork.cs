namespace Vaskel;

/// <summary>Shows adverts that earn the player a reward. Its answers come in later frames, on the main thread.</summary>
public interface IAdvertNetwork
{
    IAdvertListener? Listener { get; set; }

    /// <summary>Goes with each advert that is watched.</summary>
    string UserId { get; set; }

    void Preload(string zone);

    /// <summary>Plays at once, without a question before or after. It always ends with the listener's closing.</summary>
    void Show(string zone);
}

/// <summary>Whom an advert network tells what has happened.</summary>
public interface IAdvertListener
{
    /// <param name="error">Why there is none.</param>
    void OnAvailability(bool available, string? error);

    /// <summary>The advert was watched to its end.</summary>
    void OnCompleted();

    void OnFailedToDisplay();

    void OnClosing();
}
