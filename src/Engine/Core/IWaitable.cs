namespace Engine;

/// <summary>Anything a coroutine can wait for until it is done.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
