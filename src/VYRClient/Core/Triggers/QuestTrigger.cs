using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onQuestUpdate"/> when one of the player's quests changes, from its creation to its reward.</summary>
public class QuestTrigger : LastingTrigger
{
    public delegate void QuestDelegate(int questId, eQuestTrigger type, bool reset);

    public event QuestDelegate? onQuestUpdate;

    public override eTriggerType GetTriggerType() => eTriggerType.Quest;
    public override void StartTrigger() => Manager.onQuestListener += OnQuestUpdate;
    public override void StopTrigger() => Manager.onQuestListener -= OnQuestUpdate;

    void OnQuestUpdate(int questId, eQuestTrigger type, bool reset) => onQuestUpdate?.Invoke(questId, type, reset);
}
