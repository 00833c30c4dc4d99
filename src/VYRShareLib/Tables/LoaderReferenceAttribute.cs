namespace VYRShareLib;

/// <summary>Names the property of <see cref="DataManager"/> that holds the loader of a value of <see cref="eLoaderType"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LoaderReferenceAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
