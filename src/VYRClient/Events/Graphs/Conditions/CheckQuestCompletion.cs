using Engine;

namespace VYRClient;

/// <summary>Whether a quest is completed. Removed quests count only if they are Epic.</summary>
public class CheckQuestCompletion : ConditionTask
{
    public Parameter<int> questId = 0;

    protected override bool OnCheck() => questId.Value != 0 && QuestManager.Instance.IsCompleteQuest(questId.Value);
}
