// UNFINISHED: no shop stands behind it yet.
/// <summary>Talks to the shop that sells for real money.</summary>
public sealed class IAPManager : MonoSingletonAuto<IAPManager>;
