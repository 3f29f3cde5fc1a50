namespace Ulvar;

/// <summary>The variables of one graph. A name keeps the type that it was first given.</summary>
public sealed class GraphVariableManager
{
    readonly OrderedDictionary<string, GraphVariable> variables = [];

    public IReadOnlyDictionary<string, GraphVariable> Variables => variables;

    /// <summary>The variable of that name, made if there is none; none if the name is taken by one of another type.</summary>
    public GraphVariable<T>? Register<T>(string? variableName)
    {
        if (variableName == null)
            return null;
        variables.TryAdd(variableName, new GraphVariable<T>());
        return variables[variableName] as GraphVariable<T>;
    }

    /// <summary>Gives a variable the value that it starts with, unless the name is taken.</summary>
    public void Add(string variableName, Type type, object? value)
    {
        var variable = (GraphVariable)Activator.CreateInstance(typeof(GraphVariable<>).MakeGenericType(type))!;
        variable.SetValue(value);
        variables.TryAdd(variableName, variable);
    }
}
