namespace VYRShareLib;

/// <summary>On a value of <see cref="eLoaderType"/>: the property of <see cref="DataManager"/> that holds the loader.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LoaderReferenceAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
