/// <summary>Puts bullet holes and blood on what was hit.</summary>
public sealed class DecalManager : MonoSingletonAuto<DecalManager>;
