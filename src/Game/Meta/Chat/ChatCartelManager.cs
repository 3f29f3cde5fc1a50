// UNFINISHED: the cartel's chat isn't polled yet, so there is nothing to hurry.
/// <summary>Keeps the cartel's chat up to date.</summary>
public sealed class ChatCartelManager : MonoSingletonAuto<ChatCartelManager>
{
    public void RequestUpdate() { }
}
