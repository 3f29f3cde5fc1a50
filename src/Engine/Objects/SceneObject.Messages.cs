namespace Vaskel;

public sealed partial class SceneObject
{
    /// <summary>
    /// Calls the method of that name on every script component that has one, private or public, with the argument if
    /// the method takes one. No component needs to have it. A failure is logged, and the others are still called.
    /// </summary>
    public void SendMessage(string method, object? argument = null)
    {
        foreach (var component in Components)
        {
            if (component is ScriptComponent script && script.Alive())
                script.Call(method, argument);
        }
    }
}
