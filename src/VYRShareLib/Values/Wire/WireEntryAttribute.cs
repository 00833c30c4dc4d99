namespace VYRShareLib;

/// <summary>Codec key for the entries of a dictionary type, which is named by its type arguments as in C#: "int, List&lt;int&gt;".</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class WireEntryAttribute(int key, string shape) : Attribute
{
    public int Key { get; } = key;
    public string Shape { get; } = shape;
}
