/// <summary>Knows every kind of enemy that a mission may call up.</summary>
public sealed class EnemyManager : MonoSingletonAuto<EnemyManager>;
