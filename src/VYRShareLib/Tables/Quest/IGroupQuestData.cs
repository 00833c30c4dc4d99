namespace VYRShareLib;

/// <summary>A quest that the journal lists in groups.</summary>
public interface IGroupQuestData
{
    int questId { get; set; }

    /// <summary>Quests with the same value form a group. A quest with 0 forms a group of its own.</summary>
    int groupID { get; set; }

    QuestData questData { get; }
}
