namespace VYRShareLib;

/// <summary>A material that can replace another one of a recipe.</summary>
[TableRecord]
public class CraftRecipeReplaceTable
{
    [Index(0)] public virtual int replaceId { get; set; }
    [Index(1)] public virtual int groupId { get; set; }
    [Index(2), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(3)] public virtual int itemCount { get; set; } // replaces the recipe's count too
}
