using Engine;

namespace VYRClient;

/// <summary>Whether the player has completed a quest.</summary>
public class CheckQuestCompletion : ConditionTask
{
    public Parameter<int> questId = 0;

    protected override bool OnCheck() => questId.Value != 0 && QuestManager.Instance.IsCompleteQuest(questId.Value);
}
