namespace VYRShareLib;

/// <summary>A place in the tree of the main story. No table file holds it.</summary>
[TableRecord]
public class EpicTreeData
{
    public int treeId;
    public short depth;
    public string? treeName;
    public int questId;
    public string? storyTitle;
    public string? story;
}
