namespace VYRShareLib;

/// <summary>On an abstract table record: the classes that may stand where the base is asked for, and the property that tells them apart.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TableUnionAttribute(string key, params Type[] members) : Attribute
{
    public string Key { get; } = key;
    public Type[] Members { get; } = members;
}
