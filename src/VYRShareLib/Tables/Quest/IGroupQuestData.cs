namespace VYRShareLib;

/// <summary>A quest that the journal lists in groups.</summary>
public interface IGroupQuestData
{
    int questId { get; set; }

    /// <summary>0 for a group of its own.</summary>
    int groupID { get; set; }

    QuestData questData { get; }
}
