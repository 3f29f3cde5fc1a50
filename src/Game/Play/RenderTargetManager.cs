/// <summary>Lends the textures that cameras draw into.</summary>
public sealed class RenderTargetManager : MonoSingletonAuto<RenderTargetManager>;
