using VYRShareLib;

namespace VYRClient;

/// <summary>Reports game events to its listeners. The <see cref="TriggerManager"/> starts all triggers.</summary>
public abstract class TriggerObject
{
    public delegate void TriggerDelegate(TriggerObject trigger);
    public delegate void TriggerListener();

    public event TriggerDelegate? onTrigger;

    /// <summary>The trigger's id, new at each registration; 0 before the first.</summary>
    public int key { get; internal set; }

    protected static TriggerManager Manager => EventManager.Trigger;

    /// <summary>Resets the state of the derived class.</summary>
    public virtual void Init() { }

    public virtual void OnReset() => Init();

    public abstract eTriggerType GetTriggerType();

    /// <summary>Whether the manager must keep the trigger. By default, it keeps triggers that have listeners.</summary>
    public virtual bool IsTrigging() => onTrigger is not null;

    public abstract void StartTrigger();
    public abstract void StopTrigger();

    public virtual void ExecuteTrigger() => onTrigger?.Invoke(this);

    /// <summary>Removes all listeners of <see cref="onTrigger"/>. The manager soon removes the trigger, unless <see cref="IsTrigging"/> is still true.</summary>
    public virtual void DeleteTrigger()
    {
        if (onTrigger is null)
            return;
        onTrigger = null;
        Manager.RequestDeleteTrigger(key);
    }
}
