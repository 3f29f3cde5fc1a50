namespace Vaskel;

/// <summary>
/// A call that a clip makes at a certain time, to the method of that name on every script component of the animated
/// object. The method takes the event, its text, its number, or nothing.
/// </summary>
/// <param name="Time">Seconds from the clip's start.</param>
public sealed record AnimationEvent(float Time, string Function, string Text = "", int Number = 0) : IMessage
{
    object? IMessage.As(Type wanted) =>
        wanted == typeof(string) ? Text
        : wanted == typeof(int) ? Number
        : this;
}
