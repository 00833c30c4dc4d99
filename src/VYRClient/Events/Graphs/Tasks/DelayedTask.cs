namespace VYRClient;

/// <summary>Does one thing after a delay and succeeds.</summary>
public abstract class DelayedTask : ScenarioTask
{
    /// <summary>With no delay, "at least" acts in the step of the start and "greater than" a frame later.</summary>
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
