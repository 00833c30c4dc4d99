using Engine;

namespace VYRClient;

/// <summary>Completes the quest step that runs the graph, even if <see cref="type"/> is Fail.</summary>
public class SendQuestEvent : DelayedTask
{
    public eGraphQuestType type;
    public Parameter<float> delay = 0;

    protected override bool IsDue => ElapsedTime > delay.Value;

    protected override void Act() => GraphManager.Instance.EventListener(Agent, eGraphEventType.Quest, type.ToString(), obj: null);
}
