namespace Ulvar;

/// <summary>The variables of one graph. A name keeps the type that it was first given.</summary>
public sealed class GraphVariableManager
{
    readonly OrderedDictionary<string, GraphVariable> variables = [];

    public IReadOnlyDictionary<string, GraphVariable> Variables => variables;

    /// <summary>The variable of that name, created if necessary; null if the existing one has another type.</summary>
    public GraphVariable<T>? Register<T>(string? variableName)
    {
        if (variableName == null)
            return null;
        variables.TryAdd(variableName, new GraphVariable<T>());
        return variables[variableName] as GraphVariable<T>;
    }

    /// <summary>Creates a variable with its initial value, unless the name is taken.</summary>
    public void Add(string variableName, Type type, object? value)
    {
        var variable = (GraphVariable)Activator.CreateInstance(typeof(GraphVariable<>).MakeGenericType(type))!;
        variable.SetValue(value);
        variables.TryAdd(variableName, variable);
    }
}
