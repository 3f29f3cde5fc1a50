// UNFINISHED: it doesn't sway yet.
/// <summary>Sways a card or a model gently.</summary>
public sealed class CardMotionSway : ScriptComponent;
