using VYRShareLib;

namespace VYRClient;

/// <summary>Completes a quest step that has no condition of its own.</summary>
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
