namespace VYRShareLib;

/// <summary>Sends this field or property under the given number. Members without a number stay at home.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WireAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
