using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Base of everything that can be destroyed while others still hold a reference to it.
/// Such a reference then equals null, so compare with == and !=; ?., ?? and "is null" cannot see it.
/// </summary>
public abstract class EngineObject
{
    static int _lastId;

    public int InstanceId { get; } = Interlocked.Increment(ref _lastId);

    public virtual string Name { get; set; } = "";

    internal bool IsDestroyed;

    public static bool Exists([NotNullWhen(true)] EngineObject? value) => value is not null && !value.IsDestroyed;

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b))
            return true;
        if (b is null)
            return a!.IsDestroyed;
        return a is null && b.IsDestroyed;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => InstanceId;
    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>Destroys an object at the end of the frame; until then it does not equal null.</summary>
    public static void Destroy(EngineObject? value)
    {
        if (value != null)
            DestroyQueue.Request(value);
    }

    public static void DestroyNow(EngineObject? value)
    {
        if (value != null)
            DestroyQueue.DestroyNow(value);
    }
}
