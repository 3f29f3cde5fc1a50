/// <summary>Something that runs routines of its own and knows how many are still running.</summary>
public interface ICoroutineManager
{
    int RunningCoroutines();

    CoroutineManager GetCoroutineManager();
}
