using VYRShareLib;

namespace VYRClient;

/// <summary>Hears one kind of happening and passes it on. The <see cref="TriggerManager"/> makes, starts and removes every trigger.</summary>
public abstract class TriggerObject
{
    public delegate void TriggerDelegate(TriggerObject trigger);
    public delegate void TriggerListener();

    public event TriggerDelegate? onTrigger;

    /// <summary>0 until it is registered, and a new one each time it comes from its pool.</summary>
    public int key { get; internal set; }

    protected static TriggerManager Manager => EventManager.Trigger;

    /// <summary>Puts the kind's own state back to its starting values.</summary>
    public virtual void Init() { }

    public virtual void OnReset() => Init();

    public abstract eTriggerType GetTriggerType();

    /// <summary>Whether anyone still listens.</summary>
    public virtual bool IsTrigging() => onTrigger is not null;

    public abstract void StartTrigger();
    public abstract void StopTrigger();

    public virtual void ExecuteTrigger() => onTrigger?.Invoke(this);

    /// <summary>Drops the listeners of <see cref="onTrigger"/>. The next sweep removes the trigger if nobody else listens.</summary>
    public virtual void DeleteTrigger()
    {
        if (onTrigger is null)
            return;
        onTrigger = null;
        Manager.RequestDeleteTrigger(key);
    }
}
