namespace VYRShareLib;

/// <summary>A record that messages carry. The key is the codec's number for the class.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class WireRecordAttribute(int key) : Attribute
{
    public int Key { get; } = key;
}
