using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Vaskel;

// Calls by name, for content that names what should happen.
public abstract partial class ScriptComponent
{
    static readonly ConcurrentDictionary<(Type Type, string Method), Receiver?> receivers = new();

    /// <summary>
    /// Calls the component's method of that name, private or public, with the argument if the method takes one. False
    /// if there is no such method. A failure is logged.
    /// </summary>
    public bool Call(string method, object? argument = null)
    {
        if (receivers.GetOrAdd((GetType(), method), static key => Receiver.Find(key)) is not { } receiver)
            return false;
        try
        {
            receiver.Call(this, argument);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
        return true;
    }

    /// <summary>
    /// Calls the method of that name after some scaled seconds, never inside this call. The component's end cancels it.
    /// </summary>
    public void CallLater(string method, float seconds)
    {
        if (this.Alive())
            Engine.Current.Routines.Begin(this, WaitAndCall(method, seconds));
    }

    IEnumerator WaitAndCall(string method, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (!Call(method))
            Log.Error($"[OBJECT] {this} has no method {method} that could be called now", this);
    }

    sealed record Receiver(MethodInvoker Method, Type? Takes)
    {
        public static Receiver? Find((Type Type, string Method) key)
        {
            const BindingFlags own =
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            for (var type = key.Type; type != null; type = type.BaseType)
            {
                foreach (var method in type.GetMethods(own))
                {
                    var parameters = method.GetParameters();
                    if (method.Name == key.Method && parameters.Length <= 1)
                        return new Receiver(MethodInvoker.Create(method), parameters.FirstOrDefault()?.ParameterType);
                }
            }
            return null;
        }

        public void Call(ScriptComponent script, object? argument)
        {
            if (Takes == null)
                Method.Invoke(script);
            else
                Method.Invoke(script, argument is IMessage message ? message.As(Takes) : argument);
        }
    }
}
