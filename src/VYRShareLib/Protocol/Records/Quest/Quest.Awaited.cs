/*
 * Derives whether a quest is running from its wire state.
 */
namespace VYRShareLib;

public partial class Quest
{
    /// <summary>
    /// False for a rewarded quest (1) and for a zone quest that does not run (-1).
    /// </summary>
    public virtual bool IsRunning() => state == 0; // TODO(Quest)
    public virtual bool IsCompleteCondition() => false; // TODO(Quest)
}
