namespace VYRShareLib;

/// <summary>Lists the classes that a member typed as this abstract record can hold, and the property that tells them apart.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TableUnionAttribute(string key, params Type[] members) : Attribute
{
    public string Key { get; } = key;
    public Type[] Members { get; } = members;
}
