using System.Collections;

namespace Engine;

/// <summary>Work spread over frames, written as an iterator that yields what it waits for. Waiting for a coroutine waits for its end.</summary>
public sealed class Coroutine : IWaitable
{
    internal readonly Component Owner;
    internal Stack<IEnumerator>? Outer;
    internal IEnumerator Steps;
    internal object? Waits;
    /// <summary>The game time at which a <see cref="WaitSeconds"/> ends. Stored here because coroutines can share a WaitSeconds.</summary>
    internal double Due;
    /// <summary>The frame in which the coroutine last ran, because <see cref="CoroutineRunner.Step"/> runs it only once a frame.</summary>
    internal int LastFrame;

    public bool IsDone { get; internal set; }

    /// <summary>Whether the coroutine ended with an exception.</summary>
    public bool HasFailed { get; internal set; }

    internal Coroutine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        Steps = steps;
    }

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        Owner.Coroutines?.Remove(this);
    }
}
