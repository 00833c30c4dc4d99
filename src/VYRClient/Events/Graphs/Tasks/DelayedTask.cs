namespace VYRClient;

/// <summary>Runs <see cref="Act"/> once after a delay, and succeeds.</summary>
public abstract class DelayedTask : ScenarioTask
{
    /// <summary>Whether the delay is over. If it is 0, a test for "at least" acts in the frame of the start, and one for "greater than" a frame later.</summary>
    protected abstract bool IsDue { get; }

    protected abstract void Act();

    protected sealed override void OnUpdate()
    {
        if (!IsDue)
            return;
        Act();
        EndAction();
    }

    protected override void OnExecute() => OnUpdate();
}
