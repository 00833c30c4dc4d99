/*
 * Applies the server's answers to requests to combine or strengthen costumes. Each handler looks
 * up both costumes, shows the result popup, changes the main costume, removes the material, and
 * lastly tells the costume window if it is shown. A failed attempt is a normal outcome that takes
 * the same path and also costs the material. Other errors end the handler before anything changes.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    /// <summary>Updates the costume, removes the material and shows the result. No other message reports these changes.</summary>
    [Packet(3133, typeof(SC_CostumeMix))]
    public void Process_SC_COSTUME_MIX(IPacket packet)
    {
        var recv = (SC_CostumeMix)packet;
        // A failed attempt skips the Succeeded check and goes on. Other results go on only if
        // Succeeded accepts them.
        if (recv.result != eCommonResult.CostumeMixFail && !Succeeded(recv))
            return;
        var success = recv.result == eCommonResult.Success;
        Inventory.GetItem(recv.mixItem_mId, out var main);
        Inventory.GetItem(recv.materialItem_mId, out var material);
        // Must precede ChangeItem, which overwrites main's item id. A costume that was not found
        // is passed as 0.
        PopupCostumeResult.Show(PopupCostumeResult.ResultType.Composition, main?.itemId ?? 0, material?.itemId ?? 0, recv.resultItemId, success);
        if (main is not null && DataManager.Instance.loaderItem.FindItemData(recv.resultItemId) is { } row)
        {
            // ChangeItem needs the old and the new state as two items, so the new one starts as a
            // copy. Its id and row must change together.
            var changed = new Item();
            changed.Copy(main);
            changed.itemId = row.itemId;
            changed.itemData = row;
            Inventory.ChangeItem(main, changed); // copies the new data into main
            if (success)
            {
                ChatManager.Instance.OnItemObtain([new ItemIdCountPair(row.itemId, 1)]);
                CollectionManager.CountItem(main);
            }
        }
        else
        {
            Log.Error($"The composed costume {recv.mixItem_mId} or its new row {recv.resultItemId} is unknown");
        }
        // Runs even if the main costume or its new row was not found.
        Inventory.RemoveItem(recv.materialItem_mId, count: 1, eInventoryType.Backpack, isUpdateInventory: true);
        // Comes last, because the window refills its list from the inventory.
        if (UIManager.Shown<WindowCostumeFactory>() is { } window)
            window.OnCostumeComposition(success);
    }

    [Packet(3131, typeof(SC_CostumeEnchant))]
    public void Process_SC_COSTUME_ENCHANT(IPacket packet)
    {
        var recv = (SC_CostumeEnchant)packet;
        if (recv.result != eCommonResult.EnchantFail && !Succeeded(recv))
            return;
        var success = recv.result == eCommonResult.Success;
        // The costume may be worn, so equipment is searched too. The view refuses worn costumes as
        // material.
        Inventory.GetItem(recv.enchantItem_mId, out var target, InventoryManager.BackpackOrEquipment);
        Inventory.GetItem(recv.materialItem_mId, out var material);
        PopupCostumeResult.Show(PopupCostumeResult.ResultType.Strengthening, target?.itemId ?? 0, material?.itemId ?? 0, recv.resultItemId, success);
        if (target is not null)
        {
            // Changes the costume's item id to resultItemId, which is valid even after a failed attempt.
            Inventory.SetEnchantedRow(target, recv.resultItemId);
            // The target already has its new id here, so the new level is counted.
            if (success)
                CollectionManager.CountItem(target);
        }
        Inventory.RemoveItem(recv.materialItem_mId, count: 1, eInventoryType.Backpack, isUpdateInventory: true);
        if (success)
            ChatManager.Instance.OnItemEnchantMsg(recv.resultItemId, DataManager.Instance.loaderItem.FindItemData(recv.resultItemId)?.enchantNum ?? 0);
        PopupInventory.RefreshInventorys(rereadBags: false);
        if (UIManager.Shown<WindowCostumeFactory>() is { } window)
            window.OnCostumeStrengthening();
    }
}
