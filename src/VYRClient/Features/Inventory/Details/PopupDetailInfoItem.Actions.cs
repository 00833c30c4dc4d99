using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the popup's buttons. Most of them need an owned item.
public partial class PopupDetailInfoItem
{
    public void OnBtnClose()
    {
        UIManager.Instance.RemoveStack(ID);
        Hide();
    }

    [PublicAPI]
    public void OnBtnEquipItem()
    {
        if (item is not null)
            Inventory.EquipItem(item);
        OnBtnClose();
    }

    [PublicAPI]
    public void OnBtnUnEquipItem(Item worn)
    {
        Inventory.UnEquipItem(worn);
        OnBtnClose();
    }

    /// <summary>Uses an item. For some items that teleport the player, also closes the open window.</summary>
    [PublicAPI]
    public void SendUseItem(Item? used, int target_zId, long count)
    {
        Inventory.SendUseItem(used, target_zId, count, is_auto_use: false);
        if (used?.itemData?.itemType is eItemType.teleportScroll or eItemType.zoneMoveScroll or eItemType.retreatStone)
            PopupTopbar.CloseUI();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_close")
        {
            OnBtnClose();
            return;
        }
        if (itemdata is not { } row)
            return;
        switch (key)
        {
            case "btn_chat":
                OnBtnToChat(row);
                break;
            case "btn_itemlink":
                // Reads the item before OnBtnClose clears it.
                var linked = item ?? new Item { itemId = row.itemId, itemData = row };
                OnBtnClose();
                WidgetHudChatExpand.OpenWithItemLink(linked);
                break;
            case "btn_seteffect" when viewMode != eSetEffectViewMode.HIDE:
                ChangeViewMode(viewMode == eSetEffectViewMode.DETAIL ? eSetEffectViewMode.SIMPLE : eSetEffectViewMode.DETAIL);
                break;
            default:
                if (item is not null)
                    ActOn(item, row, key, uiEvent);
                break;
        }
    }

    /// <summary>Shows <paramref name="errMsg"/> as a toast if <paramref name="hasPassed"/> is false. Returns <paramref name="hasPassed"/>.</summary>
    static bool PassesOrToasts(bool hasPassed, string errMsg)
    {
        if (!hasPassed)
            Toast.Show(errMsg);
        return hasPassed;
    }

    static void OnBtnToChat(ItemData row)
    {
        ChatManager.Instance.SendURLChat(row.itemId, TextParser.eParserType.Item);
        Toast.Say("UIChatRegistered");
    }

    static void OnBtnReforge(Item owned, ItemData row)
    {
        // Stops if the equipment can't be reforged. IsCanReforge sets errMsg before PassesOrToasts reads it.
        if (row.IsEquip() && !PassesOrToasts(Inventory.IsCanReforge(owned.mId, out var errMsg), errMsg))
            return;
        // Hiding WindowReforge clears its slots, so hide it before setting the new item.
        UIManager.Hide<WindowReforge>();
        if (row.IsReforgeStone())
            WindowReforge.DefaultSelectedStone = owned;
        else if (row.IsReforgeEnchantScroll())
            WindowReforge.DefaultSelectedEnchantScroll = owned;
        else
            WindowReforge.DefaultSelectedItem = owned;
        UIManager.Open<WindowReforge>();
    }

    static void OnBtnSalvage(Item owned, ItemData row)
    {
        if (!row.IsSalvageable())
        {
            Toast.Say("UIDecompositionErrorSolidItem1");
        }
        else if (owned.IsLock())
        {
            Toast.Say("UIDecompositionMsgNoDecompositionLockItem");
        }
        else
        {
            Inventory.ClearSalvageItem();
            Inventory.SetSalvageItem(owned.mId);
            Inventory.OnBtnSalvage(row.salvagePrice);
        }
    }

    void ActOn(Item owned, ItemData row, string key, UIEventObject source)
    {
        switch (key)
        {
            // Ignores these buttons if the character is dead. IsOwnCharacterDead has already shown a toast.
            case ButtonEnchantUIObjectKey or BtnCompositionUIEventKey or BtnSalvageUIEventKey when PopupInventory.IsOwnCharacterDead:
                break;
            case ButtonEnchantUIObjectKey when row.IsShard() || row.IsShardEnchantScroll():
                OnBtnShardEnchant(owned, row);
                break;
            case ButtonEnchantUIObjectKey:
                OnBtnItemEnchant(owned, row);
                break;
            case BtnCompositionUIEventKey when WindowCostumeFactory.CheckPossibleComposition(owned, isShowFeedbackMsgUI: true):
                WindowCostumeFactory.Open(WindowCostumeFactory.ViewID.Composition, owned);
                break;
            case "btn_refine":
                OnBtnReforge(owned, row);
                break;
            case "btn_lock":
                ZonePacketHandler.SendItemLock(owned.mId);
                break;
            case BtnSalvageUIEventKey:
                OnBtnSalvage(owned, row);
                break;
            case "tex_desc_skill":
                PopupMythSkillIconTooltip.ShowAt(source.Object, row.itemSkill, owned.mythOpt);
                break;
        }
    }

    void OnBtnShardEnchant(Item owned, ItemData row)
    {
        // Stops if the shard can't be enchanted. IsCanEnchant sets errMsg before PassesOrToasts reads it.
        if (row.IsShard() && !PassesOrToasts(ShardManager.instance.IsCanEnchant(owned, out var errMsg), errMsg))
            return;
        // Hiding WindowShardEnchant clears its slots, so hide it before setting the new shard.
        UIManager.Hide<WindowShardEnchant>();
        if (row.IsShard())
            WindowShardEnchant.DefaultSelectShard = owned.Clone();
        UIManager.Open<WindowShardEnchant>();
        UIManager.Hide<PopupInventory>();
        OnBtnClose();
    }

    void OnBtnItemEnchant(Item owned, ItemData row)
    {
        // Skips the check for an enchant scroll, because the player selects the item to enchant later.
        if (!row.IsItemEnchantScroll() && !PassesOrToasts(Inventory.IsCanEnchant(owned.itemId, owned.mId, out var errMsg), errMsg))
            return;
        if (row.IsCostume())
            WindowCostumeFactory.Open(WindowCostumeFactory.ViewID.Strengthening, owned);
        else
            EnchantItem(owned, row);
    }

    void EnchantItem(Item owned, ItemData row)
    {
        if (row.IsItemEnchantScroll())
            WindowEnchant.DefaultSelectScroll = owned.Clone();
        else
            WindowEnchant.DefaultSelectItem = owned.Clone();
        if (UIManager.Shown<WindowEnchant>() is { } window)
        {
            // Hides PopupCharacterStatus, because it would cover the item on a narrow screen.
            UIManager.Hide<PopupCharacterStatus>();
            window.RefreshEnchant();
        }
        else
        {
            UIManager.Open<WindowEnchant>();
        }
        OnBtnClose();
    }

    static bool HasEnchantButton(Item owned, ItemData row)
    {
        if (row.IsShard())
            return ShardManager.instance.IsCanEnchant(owned, out _, bCheckLock: false);
        if (row.IsEquip())
            return Inventory.IsCanEnchant(owned.itemId, owned.mId, out _, bCheckLock: false);
        return row.IsItemEnchantScroll() || row.IsShardEnchantScroll();
    }

    static bool HasReforgeButton(Item owned, ItemData row)
    {
        if (row.IsEquip())
            return Inventory.IsCanReforge(owned.mId, out _, bCheckLock: false);
        return row.IsReforgeStone() || row.IsReforgeEnchantScroll();
    }

    /// <summary>Shows the buttons for the actions that the item allows.</summary>
    void RefreshButtons(ItemData row)
    {
        var isOwned = item is not null;
        SetVisible(ButtonEnchantUIObjectKey, item is not null && HasEnchantButton(item, row));
        SetVisible("btn_refine", item is not null && HasReforgeButton(item, row));
        SetVisible(BtnSalvageUIEventKey, isOwned && row.salvageGroup != 0);
        SetVisible(BtnCompositionUIEventKey, isOwned && row.IsCostume());
        SetVisible("btn_lock", isOwned && row.IsWearable());
        SetVisible("spr_lock", item?.IsLock() == true);
        SetVisible("spr_unlock", item?.IsLock() == false);
        GetUIEventObjectMust<Grid>("grid_actions").Reposition();
    }
}
