using Engine;

namespace VYRClient;

/// <summary>Whether the player has completed the quest <see cref="questId"/>. Quests other than Epic ones count only while the player still has them.</summary>
public class CheckQuestCompletion : ConditionTask
{
    public Parameter<int> questId = 0;

    protected override bool OnCheck() => questId.Value != 0 && QuestManager.Instance.IsCompleteQuest(questId.Value);
}
