using System.Linq.Expressions;
using System.Reflection;

/// <summary>
/// Calls methods that were found by name, such as the setters of properties. Those of a registered kind are called
/// directly, all others by reflection. For the main thread; register a kind before its methods are first called.
/// </summary>
public static class DelegateSupport
{
    static readonly Dictionary<(Type Owner, string Signature), Handler> handlers = [];

    // By handle and class: a method has another description for each type that inherits it, and those of "Box<string>" and
    // "Box<object>" have one handle.
    static readonly Dictionary<(Type?, RuntimeMethodHandle), Invoker?> invokers = []; // none for one that has no direct call
    static readonly Dictionary<(Type?, RuntimeMethodHandle), Delegate> openDelegates = [];

    /// <summary>Calls one method.</summary>
    public delegate object? Invoker(object target, object?[] arguments);

    /// <summary>Calls any method of one type and signature.</summary>
    /// <param name="method">As <see cref="ToOpenDelegate"/> makes it.</param>
    public delegate object? Handler(object target, object?[] arguments, Delegate method);

    /// <summary>For the methods that T itself declares, that take one P and answer nothing.</summary>
    public static void RegisterActionType<T, P>(Handler handler) => Register<T>(handler, typeof(P), typeof(void));

    /// <summary>For those that take and answer nothing.</summary>
    public static void RegisterActionType<T>(Handler handler) => Register<T>(handler, typeof(void));

    /// <summary>For those that take nothing and answer an R.</summary>
    public static void RegisterFunctionType<T, R>(Handler handler) => Register<T>(handler, typeof(R));

    /// <summary>Gives the getter of a property a call of its own. Without effect if there is no such getter.</summary>
    public static void RegisterGetMethod<T>(string property, Invoker invoker) =>
        Register(PropertyOf<T>(property)?.GetMethod, invoker);

    /// <summary>The same for its setter.</summary>
    public static void RegisterSetMethod<T>(string property, Invoker invoker) =>
        Register(PropertyOf<T>(property)?.SetMethod, invoker);

    /// <summary>Calls the method in the fastest way known. What it throws reaches the caller as it is.</summary>
    public static object? FastInvoke(MethodInfo method, object target, object?[] arguments) =>
        FastInvokeFunc(method) is { } invoker
            ? invoker(target, arguments)
            : method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);

    /// <summary>The direct call of a method; none if it is of no registered kind.</summary>
    public static Invoker? FastInvokeFunc(MethodInfo method)
    {
        if (invokers.TryGetValue(KeyOf(method), out var invoker))
            return invoker;
        if (handlers.TryGetValue((method.DeclaringType!, GetTypes(method)), out var handler))
            invoker = Bind(handler, ToOpenDelegate(method));
        return invokers[KeyOf(method)] = invoker;
    }

    /// <summary>The method as an action or function that takes its target first, and then its own arguments.</summary>
    public static Delegate ToOpenDelegate(MethodInfo method)
    {
        if (openDelegates.TryGetValue(KeyOf(method), out var open))
            return open;
        var type = Expression.GetDelegateType([method.DeclaringType!, .. SignatureOf(method)]);
        return openDelegates[KeyOf(method)] = method.CreateDelegate(type);
    }

    /// <summary>A text that is the same for methods that take and answer the same types.</summary>
    public static string GetTypes(MethodInfo method) => GetTypes(SignatureOf(method));

    public static string GetTypes(IEnumerable<Type> types) => string.Concat(types.Select(static type => type.FullName));

    static (Type?, RuntimeMethodHandle) KeyOf(MethodInfo method) => (method.DeclaringType, method.MethodHandle);

    static IEnumerable<Type> SignatureOf(MethodInfo method) =>
        method.GetParameters().Select(static parameter => parameter.ParameterType).Append(method.ReturnType);

    static Invoker Bind(Handler handler, Delegate method) => (target, arguments) => handler(target, arguments, method);

    static void Register<T>(Handler handler, params Type[] signature) =>
        handlers[(typeof(T), GetTypes(signature))] = handler;

    static void Register(MethodInfo? accessor, Invoker invoker)
    {
        if (accessor != null)
            invokers[KeyOf(accessor)] = invoker;
    }

    static PropertyInfo? PropertyOf<T>(string name) =>
        typeof(T).GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
}
