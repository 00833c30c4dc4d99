namespace VYRShareLib;

/// <summary>The codec's key for the entries of one shape of dictionary, written as in C#: "int, List&lt;int&gt;".</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class WireEntryAttribute(int key, string shape) : Attribute
{
    public int Key { get; } = key;
    public string Shape { get; } = shape;
}
