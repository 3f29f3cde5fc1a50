// UNFINISHED: supply drops are not asked for yet, so none waits.
/// <summary>The supply drops that arrive as time passes.</summary>
public sealed class LootDropManager : MonoSingletonAuto<LootDropManager>
{
    public int GetChestCount() => 0;
}
