namespace Engine;

/// <summary>Variables by name: those of one graph, or those that a <see cref="GlobalBlackboard"/> shares with all graphs.</summary>
public sealed class Blackboard
{
    /// <summary>The element in which variables are declared.</summary>
    public const string Element = "variables";

    readonly Dictionary<string, Variable> _variables = [];

    public IEnumerable<Variable> Variables => _variables.Values;

    public Variable? Find(string name) => _variables.GetValueOrDefault(name);

    /// <summary>Returns the variable. Adds it if it is missing, and replaces one of another type.</summary>
    public Variable<T> FindOrAdd<T>(string name)
    {
        if (Find(name) is Variable<T> found)
            return found;
        var variable = new Variable<T>(name);
        _variables[name] = variable;
        return variable;
    }

    /// <summary>Adds a variable for each child of the element.</summary>
    public Blackboard Read(TemplateNode list)
    {
        foreach (var node in list.Children)
        {
            var variable = VariableTypes.Declare(node);
            if (!_variables.TryAdd(variable.Name, variable))
                throw node.Error($"the variable {variable.Name} stands twice");
        }
        return this;
    }
}
