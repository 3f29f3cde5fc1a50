namespace Ulvar;

/// <summary>The place of a kind of node among all others.</summary>
/// <param name="nodePath">Its groups and its own name, such as "Math/Basic/Add &lt;float&gt;".</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GraphNodeAttribute(string nodePath) : Attribute
{
    public string NodePath => nodePath;
}
