/// <summary>A value that is told when a cache drops it.</summary>
public interface ILRUCache
{
    void OnEvicted();
}
