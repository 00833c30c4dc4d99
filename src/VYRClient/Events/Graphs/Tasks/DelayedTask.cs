namespace VYRClient;

/// <summary>Runs <see cref="Act"/> once after a delay, and succeeds.</summary>
public abstract class DelayedTask : ScenarioTask
{
    /// <summary>Whether the delay is over. With a delay of 0, "ElapsedTime >= delay" runs the task at once, and "ElapsedTime > delay" one frame later.</summary>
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
