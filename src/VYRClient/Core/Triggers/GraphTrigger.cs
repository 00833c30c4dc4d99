using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onGraphEvent"/> when a registered behaviour graph sends an event of the type Quest or VYR.</summary>
public class GraphTrigger : LastingTrigger
{
    public delegate void GraphDelegate(GraphOwner owner, string eventName, object? obj);

    public event GraphDelegate? onGraphEvent;

    public override eTriggerType GetTriggerType() => eTriggerType.Graph;
    public override void StartTrigger() => Manager.onGraphListener += OnGraphEvent;
    public override void StopTrigger() => Manager.onGraphListener -= OnGraphEvent;

    void OnGraphEvent(GraphOwner owner, string eventName, object? obj) => onGraphEvent?.Invoke(owner, eventName, obj);
}
