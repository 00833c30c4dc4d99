namespace VYRClient;

/// <summary>Keys of children that a window, card or widget uses, but that its template may lack.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class OptionalKeysAttribute(params string[] keys) : Attribute
{
    public string[] Keys => keys;
}
