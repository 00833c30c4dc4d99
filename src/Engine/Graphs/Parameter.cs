namespace Engine;

/// <summary>A task's setting: a fixed value, or the name of a variable, which is looked up at each use.</summary>
public abstract class Parameter
{
    string _variable = "";

    /// <summary>"name" on the graph's own blackboard or "Board/name"; empty for a fixed value.</summary>
    public string Name
    {
        get;
        init
        {
            var slash = value.IndexOf('/');
            field = value;
            GlobalBoardName = slash < 0 ? null : value[..slash];
            _variable = value[(slash + 1)..];
        }
    } = "";

    /// <summary>The global blackboard in <see cref="Name"/>, or null.</summary>
    public string? GlobalBoardName { get; private init; }

    /// <summary>The blackboard of the parameter's own graph.</summary>
    internal Blackboard? GraphBoard;

    private protected abstract Type Type { get; }

    /// <summary>Whether the blackboard has the variable, with the right type.</summary>
    public bool Fits(Blackboard blackboard) => blackboard.Find(_variable) is { } variable && (variable.Type == Type || Type == typeof(object));

    public TemplateError Missing(TemplateNode source) => source.Error($"there is no variable {Name} of the type {Type.Name}");

    private protected Variable? Find()
    {
        if (GlobalBoardName is null)
            return GraphBoard?.Find(_variable);
        var global = GlobalBlackboard.Find(GlobalBoardName);
        return global != null ? global.variables.Find(_variable) : null;
    }
}

public sealed class Parameter<T> : Parameter
{
    bool _isTyped;

    private protected override Type Type => typeof(T);

    /// <summary>The value, or the type's default while the variable or its blackboard does not exist.</summary>
    public T? Value
    {
        get => Name.Length == 0 ? field : Find() switch
        {
            Variable<T> variable => variable.Value,
            { BoxedValue: T boxed } => boxed,
            _ => default,
        };
        set
        {
            if (Name.Length == 0)
            {
                field = value;
                _isTyped = true;
            }
            else if (Find() is Variable<T> variable)
                variable.Value = value;
        }
    }

    public bool HasValue
    {
        get
        {
            var isGiven = Name.Length == 0 ? _isTyped : Find() is not null;
            if (!isGiven)
                return false;
            if (typeof(T).IsValueType)
                return true;
            return Value switch { EngineObject held => held != null, var other => other is not null };
        }
    }

    public static implicit operator Parameter<T>(T value) => new() { Value = value };
}
