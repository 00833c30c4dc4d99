namespace VYRShareLib;

/// <summary>A node in the tree of the main story. Table files do not store it.</summary>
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
