namespace VYRShareLib;

/// <summary>Declares a derived record on its root record. Messages carry it as a sub-message of the root, with this field number.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false, AllowMultiple = true)]
public sealed class WireDerivedAttribute(int number, Type type) : Attribute
{
    public int Number { get; } = number;
    public Type Type { get; } = type;
}
