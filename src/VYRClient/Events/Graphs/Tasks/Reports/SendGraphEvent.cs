using Engine;

namespace VYRClient;

/// <summary>Starts another graph, ends the graph to which this task belongs, or does both.</summary>
public class SendGraphEvent : DelayedTask
{
    public eGraphActionEventType type;

    /// <summary>The path of the graph to start.</summary>
    public string typeValue = "";
    public Parameter<float> delay = 0;

    protected override bool IsDue => delay.Value <= 0 || ElapsedTime > delay.Value;

    protected override void Act() => GraphManager.Instance.EventListener(Agent, eGraphEventType.Graph, type.ToString(), typeValue);
}
