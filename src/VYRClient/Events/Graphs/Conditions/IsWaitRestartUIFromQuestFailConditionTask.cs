using Engine;

namespace VYRClient;

/// <summary>Whether a quest has failed by the player's death, and the choice how to rise is still to come.</summary>
public class IsWaitRestartUIFromQuestFailConditionTask : ConditionTask
{
    protected override bool OnCheck() => QuestManager.Instance.isWaitRestartUI;
}
