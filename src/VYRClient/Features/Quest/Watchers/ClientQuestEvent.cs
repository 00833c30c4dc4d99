using VYRShareLib;

namespace VYRClient;

/// <summary>Watches a quest step without a condition of its own, and is done at once. If the step has a graph, it is completed when the graph ends.</summary>
public class ClientQuestEvent : QuestEvent
{
    public override eQuestEventType EventType => eQuestEventType.Client;

    public override void OnPlay()
    {
        _completed = true;
        EventComplete();
    }

    public override void OnExcute(bool instance) => QuestManager.Instance.ReserveQuestComplete(new CS_QuestComplete { questId = _quest!.questId });
}
