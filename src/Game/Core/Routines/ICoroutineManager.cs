/// <summary>Runs routines, and knows how many are still running.</summary>
public interface ICoroutineManager
{
    int RunningCoroutines();

    CoroutineManager GetCoroutineManager();
}
