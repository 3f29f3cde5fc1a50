/// <summary>Talks to the shop that sells for real money.</summary>
public sealed class IAPManager : MonoSingletonAuto<IAPManager>;
