namespace VYRShareLib;

/// <summary>A second number that readers accept for a member of an enumeration. It is never written.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WireAliasAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
