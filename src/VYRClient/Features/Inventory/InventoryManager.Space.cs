using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>How much the bags hold, and buying more room. A stack takes one place, and so does each worn item.</summary>
public partial class InventoryManager
{
    public const int LastBagExtendStep = 7, LargestWareHouse = 200;

    static UserCharacter Character => AccountInfo.Instance.GetCurrentCharaceter()!;
    static UserInfo User => AccountInfo.Instance.userInfo!;
    static ConfigConstant Constants => DataManager.Instance.GetConfigConstatant();

    public int GetCurrentInventorySize() => mapBackPack.Count + mapEquipItems.Count;
    public int GetEmptyBackpackSpace() => Character.bagSize - GetCurrentInventorySize();
    public bool IsEnoughBackPackSpace() => GetEmptyBackpackSpace() > 0;

    /// <summary>A free place, or one more in a stack that is there.</summary>
    public bool HasRoomFor(ItemData row) => HasRoomFor([new ItemIdCountPair(row.itemId, 1)]);

    /// <summary>All of them, in the stacks that are there and in free places.</summary>
    public bool HasRoomFor(IEnumerable<ItemIdCountPair> goods)
    {
        var places = goods.GroupBy(static pair => pair.itemId, static pair => pair.count).Sum(counts => PlacesFor(counts.Key, counts.Sum()));
        return places == 0 || places <= GetEmptyBackpackSpace();
    }

    /// <summary>Money and points need no place.</summary>
    public bool HasRoomForReward(int rewardGroupId) => IsEnoughBackPackSpace()
        || DataManager.Instance.loaderReward.GetRewardGroupItemCount(rewardGroupId, ZonePlayer.OwnRules?.characterClass ?? eCharacterClassType.None, false) == 0;

    /// <summary>The next step's price in cash.</summary>
    public int GetBackPackExtendCost() => Constants.bagSpaceExtendValue * (byte)(Character.bagExtendStep + 1);
    public int GetWareHouseExtendCost() => Constants.bagSpaceExtendValue * (byte)(User.wareHouseExtendStep + 1);

    public bool IsCanExtendInventory(out string errMsg) => Character.bagExtendStep == LastBagExtendStep
        ? Passes("UIInventoryNoExpanded", out errMsg)
        : CanPay(GetBackPackExtendCost(), "UIInventoryExpandedCondition", out errMsg);

    public bool IsCanExtendWareHouse(out string errMsg) => User.wareHouseSize == LargestWareHouse
        ? Passes("UIWarehouseNoExpanded", out errMsg)
        : CanPay(GetWareHouseExtendCost(), "UIWarehouseExpandedCondition", out errMsg);

    public void Process_Backpack_Extend(SC_BackpackExtend recv)
    {
        var before = Character.bagSize;
        Character.bagExtendStep = recv.bagExtendStep;
        Character.bagSize = recv.bagSize;
        Toast.Say("UIInventoryExpanded1", before, recv.bagSize);
        PopupInventory.RefreshBagSizes();
    }

    /// <summary>How many free places they take once the stacks of their kind are full.</summary>
    long PlacesFor(int itemId, long count)
    {
        if (DataManager.Instance.GetItemData(itemId) is not { } row)
            return 0;
        var room = row.JoinsStacks ? mapBackPack.Values.Where(stack => stack.itemId == itemId && !stack.IsRestoration()).Sum(stack => Math.Max(0, row.MostInStack - stack.count)) : 0;
        return (Math.Max(0, count - room) + row.MostInStack - 1) / row.MostInStack;
    }

    static bool CanPay(int cash, string refusal, out string errMsg)
    {
        errMsg = User.GetCash() >= cash ? "" : Localization.Format(refusal, cash);
        return errMsg.Length == 0;
    }
}
