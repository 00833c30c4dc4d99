namespace VYRShareLib;

/// <summary>On a root record: a derived record travels as a sub-message of its root under this number.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false, AllowMultiple = true)]
public sealed class WireDerivedAttribute(int number, Type type) : Attribute
{
    public int Number { get; } = number;
    public Type Type { get; } = type;
}
