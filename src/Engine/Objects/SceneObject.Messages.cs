using System.Collections.Concurrent;
using System.Reflection;

namespace Vaskel;

// Calls to the methods of script components by name, for content that names what should happen.
public sealed partial class SceneObject
{
    static readonly ConcurrentDictionary<(Type Type, string Method), Receiver?> receivers = new();

    /// <summary>
    /// Calls the method of that name on every script component that has one, private or public, with the argument if it
    /// takes one. Nobody has to have it; one that fails is logged, and the others still hear.
    /// </summary>
    public void SendMessage(string method, object? argument = null)
    {
        for (var i = 0; i < componentCount; i++)
        {
            if (components[i] is not ScriptComponent script)
                continue;
            try
            {
                receivers
                    .GetOrAdd((script.GetType(), method), static key => Receiver.Find(key))
                    ?.Call(script, argument);
            }
            catch (Exception error)
            {
                Log.Exception(error, script);
            }
        }
    }

    sealed record Receiver(MethodInvoker Method, bool TakesArgument)
    {
        public static Receiver? Find((Type Type, string Method) key)
        {
            const BindingFlags own =
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            for (var type = key.Type; type != null; type = type.BaseType)
            {
                foreach (var method in type.GetMethods(own))
                {
                    if (method.Name == key.Method && method.GetParameters().Length <= 1)
                        return new Receiver(MethodInvoker.Create(method), method.GetParameters().Length == 1);
                }
            }
            return null;
        }

        public void Call(ScriptComponent script, object? argument)
        {
            if (TakesArgument)
                Method.Invoke(script, argument);
            else
                Method.Invoke(script);
        }
    }
}
