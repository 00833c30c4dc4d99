using Engine;

namespace VYRClient;

/// <summary>Sends an event with a name and a value to the listeners of <see cref="GraphTrigger"/>.</summary>
public class SendVYREvent : DelayedTask
{
    public Parameter<string> eventName = "";
    public Parameter<object> eventValue = new();
    public Parameter<float> delay = 0;

    protected override bool IsDue => ElapsedTime > delay.Value;

    protected override void Act() => GraphManager.Instance.EventListener(Agent, eGraphEventType.VYR, eventName.Value, eventValue.Value);
}
