namespace VYRShareLib;

/// <summary>
/// A record that messages carry. The key is the codec's number for the class. What the constructor makes stays
/// where a body says nothing, and lists keep what it put in; a method <c>OnDeserializing()</c>, where the class
/// has one, runs before the first field is read.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class WireRecordAttribute(int key = -1) : Attribute
{
    public int Key { get; } = key;
}
