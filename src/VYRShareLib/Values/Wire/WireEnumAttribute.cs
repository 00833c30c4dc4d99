namespace VYRShareLib;

/// <summary>
/// Marks an enumeration that messages carry, with its codec key. Writers and readers reject undeclared numbers, unless
/// the enumeration has a <see cref="FlagsAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class WireEnumAttribute(int key = -1) : Attribute
{
    public int Key { get; } = key;
}
