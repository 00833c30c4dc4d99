using Engine;

namespace VYRClient;

/// <summary>Completes or fails the quest step that runs the graph.</summary>
public class SendQuestEvent : DelayedTask
{
    public eGraphQuestType type;
    public Parameter<float> delay = 0;

    protected override bool IsDue => ElapsedTime > delay.Value;

    protected override void Act() => GraphManager.Instance.EventListener(Agent, eGraphEventType.Quest, type.ToString(), obj: null);
}
