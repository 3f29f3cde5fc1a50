namespace Ulvar;

/// <summary>Says where a node stands among all kinds of nodes.</summary>
/// <param name="nodePath">From the widest group to its own name, such as "Math/Basic/Add &lt;float&gt;".</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GraphNodeAttribute(string nodePath) : Attribute
{
    public string NodePath => nodePath;
}
