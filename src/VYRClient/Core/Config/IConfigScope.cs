namespace VYRClient;

/// <summary>A class whose fields are stored as settings.</summary>
public interface IConfigScope<T>
{
    static abstract ConfigFields<T> Fields { get; }
}
