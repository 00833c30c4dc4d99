namespace VYRShareLib;

/// <summary>
/// An enumeration that travels in messages, with the codec's key for it. Only declared numbers pass,
/// in either direction; with <see cref="FlagsAttribute"/> every number does.
/// </summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class WireEnumAttribute(int key = -1) : Attribute
{
    public int Key { get; } = key;
}
