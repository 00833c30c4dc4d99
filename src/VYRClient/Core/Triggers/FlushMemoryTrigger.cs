/*
 * Relays requests to free memory from the manager to the listeners of onFlushMemoryEvent, but only
 * between StartTrigger and StopTrigger. It frees nothing itself.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onFlushMemoryEvent"/> when <see cref="TriggerManager.FlushMemoryListener"/> receives a request to free memory.</summary>
public class FlushMemoryTrigger : LastingTrigger
{
    public delegate void FlushMemoryDelegate(bool enable);

    public event FlushMemoryDelegate? onFlushMemoryEvent;

    public override eTriggerType GetTriggerType() => eTriggerType.FlushMemory;
    public override void StartTrigger() => Manager.onFlushMemoryListener += OnFlushMemory;
    public override void StopTrigger() => Manager.onFlushMemoryListener -= OnFlushMemory;

    /// <summary>
    /// Drops the request if onFlushMemoryEvent has no listeners at that moment.
    /// </summary>
    void OnFlushMemory(bool enable) => onFlushMemoryEvent?.Invoke(enable);
}
