using Engine;

namespace VYRClient;

/// <summary>Tells the listeners of the graph trigger a name, and with it a text or the value of a variable of any type.</summary>
public class SendVYREvent : DelayedTask
{
    public Parameter<string> eventName = "";
    public Parameter<object> eventValue = new();
    public Parameter<float> delay = 0;

    protected override bool IsDue => ElapsedTime > delay.Value;

    protected override void Act() => GraphManager.Instance.EventListener(Agent, eGraphEventType.VYR, eventName.Value, eventValue.Value);
}
