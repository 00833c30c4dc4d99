using Engine;
using VYRShareLib;

namespace VYRClient;

// The items selected for salvage, and the request to salvage them.
public partial class InventoryManager
{
    readonly List<int> listCheckSalvageItems = [];

    public void SetSalvageItem(int itemmId)
    {
        if (!IsSelectedSalvageItem(itemmId))
            listCheckSalvageItems.Add(itemmId);
    }

    public void RemoveSalvageItem(int itemmId) => listCheckSalvageItems.Remove(itemmId);
    public bool IsSelectedSalvageItem(int itemmId) => listCheckSalvageItems.Contains(itemmId);
    public int GetSalvageCount() => listCheckSalvageItems.Count;
    public List<int> GetAllSelectedSalvageItem() => listCheckSalvageItems;
    public void ClearSalvageItem() => listCheckSalvageItems.Clear();

    /// <summary>Deselects all items of a grade. Treats items without a grade as Normal.</summary>
    public void SetUncheckSalvage(eItemGrade grade) => listCheckSalvageItems.RemoveAll(id =>
        GetItemDataByMid(id) is { } row && ((eItemGrade)row.itemRank == grade || (grade == eItemGrade.Normal && row.itemRank == 0)));

    /// <summary>Asks whether the player wants to salvage the selected items.</summary>
    /// <param name="cost">the price in gold</param>
    public void OnBtnSalvage(int cost) => PopUpMessageBox.Show(Localization.Get("UIInventory_DecompositionPopup_Name"),
        Localization.Format("UIInventory_DecompositionPopup_Text", GetSalvageCount()), PopUpMessageBox.ePopupType.OkCancel, OnSalvageAnswer, "UIYes", "UINo", gold: cost);

    public void SendSalvagePk()
    {
        NetworkManager.Instance.SendPacket(new CS_ItemSalvage { itemmIdList = [.. listCheckSalvageItems] });
        // Only deselects the visible items. The reply removes the salvaged items.
        if (UIManager.Shown<PopupInventorySalvage>() is { } popup)
            popup.RemoveCheckedSalvageList();
    }

    public void ProcessPacket_Salvage(SC_ItemSalvage recv)
    {
        Toast.Say("UIDecompositionSuccess1");
        foreach (var id in recv.itemmIdList ?? [])
            RemoveItem(id, count: 1, AnyBag, isUpdateInventory: true);
        RefreshBagViews();
        if (UIManager.Shown<PopupInventory>() is { } popup)
            popup.OnSuccessItemSalvage();
    }

    void OnSalvageAnswer(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result != PopUpMessageBox.ePopupResult.Ok)
            return;
        SendSalvagePk();
        UIManager.Hide<PopupDetailInfoItem>();
        if (UIManager.Shown<PopupInventorySalvage>() is { } popup)
            popup.BackToBag();
    }
}
