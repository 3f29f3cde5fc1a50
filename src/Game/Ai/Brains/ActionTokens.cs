using System.Collections.Frozen;

/// <summary>The words of behaviour strings, and the class of action that each stands for.</summary>
public static class ActionTokens
{
    static readonly FrozenDictionary<string, Type> actionDictionary = typeof(AIAction)
        .Assembly.GetTypes()
        .Where(HasTokenOfItsOwn)
        .Append(typeof(AIAction_AddComponent<CharController>))
        .Append(typeof(AIAction_AddComponent<PlayerController>))
        .ToFrozenDictionary(type => ((AIAction)Activator.CreateInstance(type)!).ActionTokenName());

    /// <summary>Null if the word isn't a token. Case matters.</summary>
    public static Type? ClassOf(string token) => actionDictionary.GetValueOrDefault(token);

    static bool HasTokenOfItsOwn(Type type) =>
        type is { IsAbstract: false, IsGenericType: false }
        && type.IsSubclassOf(typeof(AIAction))
        && type.GetMethod(nameof(AIAction.ActionTokenName))!.DeclaringType == type;
}
