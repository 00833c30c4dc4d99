namespace VYRShareLib;

/// <summary>
/// Marks a record that messages carry, with its codec key. A member that a message lacks keeps the constructor's value, and
/// a list keeps the constructor's entries. If the class has a method <c>OnDeserializing()</c>, it runs before the first
/// field is read.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class WireRecordAttribute(int key = -1) : Attribute
{
    public int Key { get; } = key;
}
