namespace Engine;

/// <summary>A named value on a blackboard.</summary>
public abstract class Variable(string name)
{
    public string Name { get; } = name;
    public abstract Type Type { get; }
    public abstract object? BoxedValue { get; }
}

public sealed class Variable<T>(string name, T? stored = default) : Variable(name)
{
    Func<T?>? _get;
    Action<T?>? _set;

    public override Type Type => typeof(T);
    public override object? BoxedValue => Value;

    public T? Value
    {
        get => _get is null ? stored : _get();
        set
        {
            if (_set is null)
                stored = value;
            else
                _set(value);
        }
    }

    /// <summary>Makes the variable read and write its value by these functions from now on.</summary>
    public void Bind(Func<T?> get, Action<T?> set)
    {
        _get = get;
        _set = set;
    }
}
