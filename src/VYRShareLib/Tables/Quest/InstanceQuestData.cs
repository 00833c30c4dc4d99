namespace VYRShareLib;

/// <summary>A quest that begins automatically when a character enters a zone of its type.</summary>
[TableRecord]
public partial class InstanceQuestData : LevelQuestData
{
    [Index(200)] public virtual eInstanceQuestType instanceType { get; set; }
    [Index(201), RefersTo("ZoneSettingData.zoneId")] public virtual int value1 { get; set; }
    [Index(202)] public virtual int value2 { get; set; } // the team; 0 for any in a siege
    [Index(203)] public virtual int value3 { get; set; }
    [Index(204)] public virtual int value4 { get; set; }

    /// <summary>Returns the steps that begin when this one is completed. Stops at the first step whose required quests are not completed.</summary>
    /// <param name="completed">the quests that were completed in this visit to the zone</param>
    public IEnumerable<int> StepsAfter(ICollection<int> completed, Func<int, QuestData?> find)
    {
        return (GetNextQuestIDs() ?? []).TakeWhile(CanBegin).Where(next => !completed.Contains(next));

        bool CanBegin(int next)
        {
            var needed = find(next)?.preconditionQuestId;
            if (needed is null or [] or [0, ..]) // requires no quests
                return true;
            return needed.All(completed.Contains);
        }
    }

    public override eQuestCategory questCategory => eQuestCategory.Instance;
}
