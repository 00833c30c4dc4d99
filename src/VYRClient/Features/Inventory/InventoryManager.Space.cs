/*
 * Works out how many slots are taken and free, what the next extension costs and whether the
 * player may buy it. Both IsCanExtend checks test the size limit first and the price second, and
 * return the reason for a refusal in errMsg. They change nothing; the backpack grows only when
 * Process_Backpack_Extend stores the server's values.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Space in the backpack and the warehouse. Equipped items also take slots of the backpack.
public partial class InventoryManager
{
    public const int LastBagExtendStep = 7, LargestWareHouse = 200;

    static UserCharacter Character => AccountInfo.Instance.GetCurrentCharaceter()!;
    static UserInfo User => AccountInfo.Instance.userInfo!;
    static ConfigConstant Constants => DataManager.Instance.GetConfigConstatant();

    /// <summary>
    /// With a bagSize of 50, 40 stacks in the backpack and 8 worn items take 48 slots and leave 2.
    /// </summary>
    public int GetCurrentInventorySize() => mapBackPack.Count + mapEquipItems.Count;
    public int GetEmptyBackpackSpace() => Character.bagSize - GetCurrentInventorySize();
    public bool IsEnoughBackPackSpace() => GetEmptyBackpackSpace() > 0;

    /// <summary>Returns the price of the next extension, in cash.</summary>
    public int GetBackPackExtendCost() => Constants.bagSpaceExtendValue * (byte)(Character.bagExtendStep + 1);
    /// <summary>
    /// Uses the same base price as the backpack, but the warehouse's own step: at a base of 100,
    /// step 2 costs 300.
    /// </summary>
    public int GetWareHouseExtendCost() => Constants.bagSpaceExtendValue * (byte)(User.wareHouseExtendStep + 1);

    public bool IsCanExtendInventory(out string errMsg)
    {
        if (Character.bagExtendStep == LastBagExtendStep)
            return Passes(refusal: "UIInventoryNoExpanded", out errMsg);
        return CanPay(GetBackPackExtendCost(), "UIInventoryExpandedCondition", out errMsg);
    }

    public bool IsCanExtendWareHouse(out string errMsg)
    {
        // The limit here is a size, while the backpack's limit is a step.
        if (User.wareHouseSize == LargestWareHouse)
            return Passes(refusal: "UIWarehouseNoExpanded", out errMsg);
        return CanPay(GetWareHouseExtendCost(), "UIWarehouseExpandedCondition", out errMsg);
    }

    public void Process_Backpack_Extend(SC_BackpackExtend recv)
    {
        // Keeps the old size for the message, because the lines below overwrite it.
        var before = Character.bagSize;
        Character.bagExtendStep = recv.bagExtendStep;
        Character.bagSize = recv.bagSize;
        Toast.Say("UIInventoryExpanded1", before, recv.bagSize);
        PopupInventory.RefreshBagSizes();
    }

    /// <summary>
    /// Succeeds if the cash covers the price exactly. An empty errMsg stands for success; no cash
    /// is deducted here.
    /// </summary>
    static bool CanPay(int cash, string refusal, out string errMsg)
    {
        errMsg = User.GetCash() >= cash ? "" : Localization.Format(refusal, cash);
        return errMsg.Length == 0;
    }
}
