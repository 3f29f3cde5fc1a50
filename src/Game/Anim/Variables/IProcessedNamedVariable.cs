/// <summary>A named variable that reports its value with adjustments.</summary>
public interface IProcessedNamedVariable
{
    void TryRemoveModifier(Delegate modifier);
}
