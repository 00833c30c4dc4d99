using Engine;

namespace VYRClient;

/// <summary>Whether the popup for revival is yet to open after a failed quest.</summary>
public class IsWaitRestartUIFromQuestFailConditionTask : ConditionTask
{
    protected override bool OnCheck() => QuestManager.Instance.isWaitRestartUI;
}
