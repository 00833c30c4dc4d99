namespace VYRClient;

/// <summary>Current and next state of a state machine, and when it changes to the next.</summary>
public class FSMInfo<T> where T : struct, Enum
{
    public bool forceTrans;
    public bool isTransByEndTime = true;
    /// <summary>Remaining seconds of a wait that the current state has started. Continues to count down below 0.</summary>
    public float timeMin;

    public T Cur { get; private set; }
    public T Next { get; private set; }
    /// <summary>Remaining seconds of the current state.</summary>
    public float timeEnd { get; private set; }

    public bool IsTrans() => (isTransByEndTime && timeEnd <= 0) || forceTrans;
    [PublicAPI] public T GetState() => Cur;
    [PublicAPI] public T GetNextState() => Next;
    public void TransNext()
    {
        Cur = Next;
        forceTrans = false;
    }
    public void SetNext(T next, bool force)
    {
        Next = next;
        forceTrans = force;
    }
    /// <summary>Sets the seconds until the current state ends, if nothing ends it earlier.</summary>
    public void EndCurState(float afterSeconds) => timeEnd = afterSeconds;
    [PublicAPI]
    public void EndCurStateImmedietly()
    {
        timeEnd = 0;
        isTransByEndTime = true;
    }

    public void Clear()
    {
        Cur = default;
        Next = default;
        timeMin = 0;
        timeEnd = 0;
        forceTrans = false;
        isTransByEndTime = true;
    }

    public void UpdateTime(float delta)
    {
        timeMin -= delta;
        timeEnd -= delta;
    }
}
