/// <summary>A value that hears when a cache lets go of it.</summary>
public interface ILRUCache
{
    void OnEvicted();
}
