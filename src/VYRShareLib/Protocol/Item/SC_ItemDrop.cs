namespace VYRShareLib;

/// <summary>The character's death, with its killer and the items that it lost.</summary>
[Message(3054, 280)]
public partial class SC_ItemDrop : IPacket
{
    [Wire(1)] public eCommonResult result; // never Success: CharacterDie, or CharacterDiedAndItemDrop if items were lost
    [Wire(2)] public string? attackerName;
    [Wire(3)] public int dropItem_mId;
    [Wire(4)] public long dropItemCount;
    [Wire(5)] public DateTime dropExpireDate;
    [Wire(6)] public List<Item> dropItemList = [];
    [Wire(7)] public bool isCheat;
    [Wire(8)] public int attackerCharId;
}
