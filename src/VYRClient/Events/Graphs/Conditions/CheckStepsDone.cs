using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Whether the player has no unfinished instance quest.</summary>
public class CheckStepsDone : ConditionTask
{
    protected override bool OnCheck() => Array.TrueForAll(QuestManager.Instance.GetQuestsFromCategory(eQuestCategory.Instance), static step => step.IsCompletedQuest());
}
