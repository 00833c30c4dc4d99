namespace VYRShareLib;

/// <summary>Items, currencies and points that the character gained.</summary>
[Message(3055, 298)]
public partial class SC_ItemObtain : IPacket
{
    [Wire(1)] public SC_ItemObtain.eObtainType obtainType;
    [Wire(2)] public eCommonResult result;
    [Wire(3)] public int monsterzId;
    [Wire(4)] public int gainSP;
    [Wire(5)] public long gainExp;
    [Wire(6)] public long exp;
    [Wire(7)] public long gainGold;
    [Wire(8)] public long gainCash;
    [Wire(9)] public List<ItemIdCountPair> gainItems = []; // gained amounts, in the order of the stacks in items
    [Wire(10)] public List<Item> items = []; // the changed stacks with their new counts
    [Wire(12)] public int gainAchievementPoint;
    [Wire(15)] public long gainRaidPoint;
    [Wire(16)] public int gainChao;
    [Wire(17)] public int gainGP;
    [Wire(18)] public long gainContribute;
    [Wire(19)] public long gainMileage;
    [Wire(20)] public int totalSP;
    [Wire(21)] public int characterId; // the new character class after an awakening
}
