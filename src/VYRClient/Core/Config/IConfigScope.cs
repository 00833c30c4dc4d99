namespace VYRClient;

/// <summary>A class whose settings are kept as key and value texts.</summary>
public interface IConfigScope<T>
{
    static abstract ConfigFields<T> Fields { get; }
}
