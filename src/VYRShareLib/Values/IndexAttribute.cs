namespace VYRShareLib;

/// <summary>The member's place in the offset table of its record. In a class it must be a virtual property, which the file reader overrides.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IndexAttribute(int index) : Attribute
{
    public int Index { get; } = index;
}
