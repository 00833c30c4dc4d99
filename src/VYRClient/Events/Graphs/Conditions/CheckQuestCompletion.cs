using Engine;

namespace VYRClient;

/// <summary>Whether the player has completed the quest with the id <see cref="questId"/>. False if the id is 0.</summary>
public class CheckQuestCompletion : ConditionTask
{
    public Parameter<int> questId = 0;

    protected override bool OnCheck() => questId.Value != 0 && QuestManager.Instance.IsCompleteQuest(questId.Value);
}
