namespace VYRShareLib;

/// <summary>The member's place in the offset table of its record. Class members must be virtual properties, which the file reader overrides.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IndexAttribute(int index) : Attribute
{
    public int Index { get; } = index;
}
