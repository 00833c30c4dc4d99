using VYRShareLib;

namespace VYRClient;

/// <summary>Card for an item in a crafting result, with the number of crafts that succeeded or failed.</summary>
public class CardCraftResult : UICard
{
    public enum eCraftResultType { Success, Fail, Both }

    CardItem _item = null!;

    public void SetResultbyType(eCraftResultType type, int success, int fail, bool isGreatReward)
    {
        SetVisible("obj_suc", type == eCraftResultType.Success);
        SetVisible("obj_fail", type == eCraftResultType.Fail);
        SetVisible("label_great_success", isGreatReward);
        SetVisible("label_success", !isGreatReward);
        SetLabel("lbl_successnum", $"x{success}");
        SetLabel("lbl_failnum", $"x{fail}");
    }

    /// <param name="itemCount">number of items from one craft</param>
    public void SetItem(int itemID, long itemCount)
    {
        _item.ShowItem(DataManager.Instance.GetItemData(itemID), itemCount);
        SetLabel("lbl_name", ItemUtil.GetItemName(itemID).Trim());
    }

    protected override void OnInit() => _item = CardItem.CreateItemCard(GetUIEventObject("obj_slot")!.Object)!;
}
