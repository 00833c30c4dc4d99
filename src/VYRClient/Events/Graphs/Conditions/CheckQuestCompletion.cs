using Engine;

namespace VYRClient;

/// <summary>Whether a quest is completed. Always false for a quest that is not in the player's quest list, unless it is Epic.</summary>
public class CheckQuestCompletion : ConditionTask
{
    public Parameter<int> questId = 0;

    protected override bool OnCheck() => questId.Value != 0 && QuestManager.Instance.IsCompleteQuest(questId.Value);
}
