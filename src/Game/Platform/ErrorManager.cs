/// <summary>Tells the player what went wrong, and what to do about it.</summary>
public sealed class ErrorManager : MonoSingletonAuto<ErrorManager>;
