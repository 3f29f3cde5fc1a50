namespace Vaskel;

/// <summary>A component or record with more state than its authored fields, which keeps the two in line.</summary>
public interface IStored
{
    /// <summary>Called before the authored fields are written or copied.</summary>
    void OnBeforeSerialize() { }

    /// <summary>Called after the authored fields have been read, or set in a copy.</summary>
    void OnAfterDeserialize() { }
}
