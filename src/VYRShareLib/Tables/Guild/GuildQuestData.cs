/*
 * Describes one guild quest as plain data, which LoaderGuild reads from GuildData.json and finds
 * by questId.
 */
namespace VYRShareLib;

/// <summary>A quest for a whole guild.</summary>
[TableRecord]
public partial class GuildQuestData
{
    [Index(0)] public virtual int questId { get; set; }
    [Index(1)] public virtual string? questName { get; set; } // text key
    [Index(2)] public virtual string? questDesc { get; set; } // text key; {0} in the text is questCompleteValue
    [Index(3)] public virtual int questCategory { get; set; }
    [Index(4)] public virtual int questType { get; set; }
    [Index(5)] public virtual int questCompleteId { get; set; }
    [Index(6)] public virtual int questCompleteValue { get; set; }
    [Index(7)] public virtual string? questCompleteIdDesc { get; set; }
    /// <summary>
    /// Names a reward group instead of holding the items, so a change to that group changes the
    /// reward of all quests that point to it.
    /// </summary>
    [Index(8), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(9)] public virtual int questIconId { get; set; }
}
