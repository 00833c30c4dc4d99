using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Whether the instance has nothing more for the player to do.</summary>
public class CheckStepsDone : ConditionTask
{
    protected override bool OnCheck() => Array.TrueForAll(QuestManager.Instance.GetQuestsFromCategory(eQuestCategory.Instance), static step => step.IsCompletedQuest());
}
