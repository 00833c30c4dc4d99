namespace VYRClient;

/// <summary>Runs <see cref="Act"/> once after a delay, and succeeds.</summary>
public abstract class DelayedTask : ScenarioTask
{
    /// <summary>Whether the delay is over. "ElapsedTime > delay" alone makes even a delay of 0 last one frame.</summary>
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
