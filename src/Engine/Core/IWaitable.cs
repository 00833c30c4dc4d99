namespace Engine;

/// <summary>Anything a routine can wait for until it is done.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
