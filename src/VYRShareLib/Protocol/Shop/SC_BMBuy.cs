/*
 * Answers CS_BMBuy, whose number 3072 it names in Releases because that request is marked Locks,
 * and repeats the request's type, bmId and isTutorial.
 */
namespace VYRShareLib;

/// <summary>The products that the player bought, and how they are delivered.</summary>
[Message(3073, 296, Releases = 3072)]
public partial class SC_BMBuy : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int type;
    [Wire(3)] public int bmId;
    [Wire(4)] public eBMObtainType obtainType;
    /// <summary>
    /// Bonus goods stay apart from bought ones, and pets are listed by bare id, without a count.
    /// </summary>
    [Wire(5)] public List<ItemIdCountPair> buyItemList = [];
    [Wire(6)] public List<ItemIdCountPair> buyBonusItemList = [];
    [Wire(7)] public List<int> buyPetIdList = [];
    [Wire(8)] public List<int> buyBonusPetIdList = [];
    [Wire(9)] public List<BMItem> items = [];
    [Wire(10)] public bool isTutorial;
}
