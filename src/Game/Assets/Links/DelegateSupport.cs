using System.Linq.Expressions;
using System.Reflection;

/// <summary>
/// Calls methods that were found by name, such as property setters. Methods of a registered kind are called directly,
/// all others by reflection. For the main thread only; register a kind before its methods are first called.
/// </summary>
public static class DelegateSupport
{
    static readonly Dictionary<(Type Owner, string Signature), Handler> handlers = [];

    // The key needs both handle and class: types that inherit a method each have their own MethodInfo for it, while
    // "Box<string>" and "Box<object>" share one handle.
    static readonly Dictionary<(Type?, RuntimeMethodHandle), Invoker?> invokers = []; // null: no direct call
    static readonly Dictionary<(Type?, RuntimeMethodHandle), Delegate> openDelegates = [];

    /// <summary>Calls one method.</summary>
    public delegate object? Invoker(object target, object?[] arguments);

    /// <summary>Calls any method of one type and signature.</summary>
    /// <param name="method">Created by <see cref="ToOpenDelegate"/>.</param>
    public delegate object? Handler(object target, object?[] arguments, Delegate method);

    /// <summary>For methods that T itself declares, with one parameter of type P and no result.</summary>
    public static void RegisterActionType<T, P>(Handler handler) => Register<T>(handler, typeof(P), typeof(void));

    /// <summary>For methods that T itself declares, without parameters or result.</summary>
    public static void RegisterActionType<T>(Handler handler) => Register<T>(handler, typeof(void));

    /// <summary>For methods that T itself declares, without parameters and with a result of type R.</summary>
    public static void RegisterFunctionType<T, R>(Handler handler) => Register<T>(handler, typeof(R));

    /// <summary>Sets a direct call for a property's getter. Does nothing if there is no such getter.</summary>
    public static void RegisterGetMethod<T>(string property, Invoker invoker) =>
        Register(PropertyOf<T>(property)?.GetMethod, invoker);

    /// <summary>Sets a direct call for a property's setter. Does nothing if there is no such setter.</summary>
    public static void RegisterSetMethod<T>(string property, Invoker invoker) =>
        Register(PropertyOf<T>(property)?.SetMethod, invoker);

    /// <summary>Calls the method in the fastest known way. Exceptions reach the caller unwrapped.</summary>
    public static object? FastInvoke(MethodInfo method, object target, object?[] arguments) =>
        FastInvokeFunc(method) is { } invoker
            ? invoker(target, arguments)
            : method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);

    /// <summary>The direct call for a method; null if its kind isn't registered.</summary>
    public static Invoker? FastInvokeFunc(MethodInfo method)
    {
        if (invokers.TryGetValue(KeyOf(method), out var invoker))
            return invoker;
        if (handlers.TryGetValue((method.DeclaringType!, GetTypes(method)), out var handler))
            invoker = Bind(handler, ToOpenDelegate(method));
        return invokers[KeyOf(method)] = invoker;
    }

    /// <summary>The method as a delegate that takes the target first, followed by the method's own arguments.</summary>
    public static Delegate ToOpenDelegate(MethodInfo method)
    {
        if (openDelegates.TryGetValue(KeyOf(method), out var open))
            return open;
        var type = Expression.GetDelegateType([method.DeclaringType!, .. SignatureOf(method)]);
        return openDelegates[KeyOf(method)] = method.CreateDelegate(type);
    }

    /// <summary>A text that is equal for methods with the same parameter and result types.</summary>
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
