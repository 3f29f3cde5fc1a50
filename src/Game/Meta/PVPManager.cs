/// <summary>Runs matches between two players.</summary>
public sealed class PVPManager : MonoSingletonAuto<PVPManager>;
