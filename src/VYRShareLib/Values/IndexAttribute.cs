namespace VYRShareLib;

/// <summary>Index of a member in the offset table of its table record. In a class the member must be a virtual property, which the file reader overrides.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IndexAttribute(int index) : Attribute
{
    public int Index { get; } = index;
}
