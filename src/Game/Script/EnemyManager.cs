/// <summary>Knows every kind of enemy that a mission may call up.</summary>
public sealed class EnemyManager : MonoSingletonAuto<EnemyManager>
{
    /// <summary>Gives an enemy definition another skin.</summary>
    /// <param name="factoryPrefix">The kind of asset that the parts make, with its colon.</param>
    public void SetEnemySkinParts(string fid, string factoryPrefix, IEnumerable<string> parts)
    {
        // There are no enemy definitions yet.
    }
}
