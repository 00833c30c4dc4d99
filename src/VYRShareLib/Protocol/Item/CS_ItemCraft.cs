namespace VYRShareLib;

/// <summary>Requests to craft a recipe the given number of times.</summary>
[Message(3016, 306, Locks = true)]
public partial class CS_ItemCraft : ActorPacket<CS_ItemCraft>
{
    [Wire(1)] public int craftId;
    [Wire(2)] public int craftCount;
    [Wire(3)] public Dictionary<int, int> replaceGroupIndexList = []; // itemIds of replacements by the material's index in the recipe
}
