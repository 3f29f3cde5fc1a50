namespace Vaskel;

/// <summary>A component or record that keeps more than its authored fields, and brings the two in line.</summary>
public interface IStored
{
    /// <summary>Before the authored fields are written or copied.</summary>
    void OnBeforeSerialize() { }

    /// <summary>After the authored fields have been read, or set in a copy.</summary>
    void OnAfterDeserialize() { }
}
