using Engine;

namespace VYRClient;

/// <summary>Whether a quest has failed because the player died, and the window that offers to revive is yet to open.</summary>
public class IsWaitRestartUIFromQuestFailConditionTask : ConditionTask
{
    protected override bool OnCheck() => QuestManager.Instance.isWaitRestartUI;
}
