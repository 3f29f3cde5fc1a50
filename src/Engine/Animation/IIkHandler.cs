namespace Vaskel;

/// <summary>A component on an animator's object that corrects the pose, or reads it before others do.</summary>
public interface IIkHandler
{
    /// <summary>Called for each layer that has the IK pass, once the clips have posed the bones.</summary>
    void OnIkPass(int layer);
}
