namespace Vaskel;

/// <summary>A component on an animator's object that corrects the pose, or looks at it before others do.</summary>
public interface IIkHandler
{
    /// <summary>For each layer that has the IK pass, when the bones stand as the clips have them.</summary>
    void OnIkPass(int layer);
}
