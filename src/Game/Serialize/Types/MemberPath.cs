using System.Linq.Expressions;
using System.Reflection;

namespace Ulvar;

/// <summary>The path from a record to one of its values, such as <c>column => column.Width.Value</c>.</summary>
sealed class MemberPath
{
    readonly List<MemberInfo> steps = [];

    public MemberPath(LambdaExpression way)
    {
        for (var step = way.Body as MemberExpression; step != null; step = step.Expression as MemberExpression)
            steps.Insert(0, step.Member);
    }

    public object? Get(object owner) => steps.Aggregate((object?)owner, Get);

    /// <summary>A struct owner is changed inside its box.</summary>
    public void Set(object owner, object? value) => Set(owner, 0, value);

    static object? Get(object? owner, MemberInfo step) =>
        step is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)step).GetValue(owner);

    // A struct along the path is a copy, so it has to be stored again.
    void Set(object owner, int index, object? value)
    {
        if (index + 1 < steps.Count)
        {
            var inner = Get(owner, steps[index])!;
            Set(inner, index + 1, value);
            value = inner;
        }
        if (steps[index] is FieldInfo field)
            field.SetValue(owner, value);
        else
            ((PropertyInfo)steps[index]).SetValue(owner, value);
    }
}
