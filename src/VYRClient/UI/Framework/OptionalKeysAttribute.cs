namespace VYRClient;

/// <summary>Keys of children that a window, card or widget asks for, but that its template may leave out.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class OptionalKeysAttribute(params string[] keys) : Attribute
{
    public string[] Keys => keys;
}
