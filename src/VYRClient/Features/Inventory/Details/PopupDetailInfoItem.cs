using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the details of an item, and actions if the player owns it.</summary>
public partial class PopupDetailInfoItem : UIPopup3, IEachFrame
{
    public enum eSetEffectViewMode { HIDE, SIMPLE, DETAIL }

    public const string BtnSalvageUIEventKey = "btn_salvage", ButtonEnchantUIObjectKey = "btn_enchant", ObjItemCardUIEventKey = "obj_itemcard";
    public const string RestorationUIEventKey = "restoration", BtnCompositionUIEventKey = "btn_composition";

    Item? item, compareItem;
    ItemData? itemdata;
    CharacterAi? characterAi;
    CardItem itemCard = null!;
    eSetEffectViewMode viewMode;

    /// <summary>Id of the card whose deactivation closes the popup; 0 for none.</summary>
    int _refUID;

    /// <summary>The popup that all callers share. Created when it is first needed.</summary>
    public static PopupDetailInfoItem Shared =>
        UIManager.Find<PopupDetailInfoItem>() is { } popup ? popup : UIManager.Instance.CreateUI<PopupDetailInfoItem>()!;

    static InventoryManager Inventory => InventoryManager.instance;

    /// <summary>Sets an owned item, but does not open the popup. Null closes it.</summary>
    /// <param name="character">character to check: the card is marked in red if the character's class cannot use the item</param>
    public void SetItem(Item? item, Item? compare, CharacterAi? character)
    {
        this.item = item;
        compareItem = compare;
        characterAi = character;
        itemdata = item?.GetItemData();
        // Uses an empty row if the item has no table row, to clear the previous item's texts.
        if (item is not null)
            itemdata ??= new ItemData();
        if (item is null)
            OnBtnClose();
        else if (IsShow)
            SetDetailInfo();
    }

    /// <summary>Shows a row of the item table. Null closes the popup.</summary>
    public void SetItem(ItemData? itemdata, CharacterAi? character)
    {
        item = null;
        this.itemdata = itemdata;
        characterAi = character;
        if (itemdata is null)
            OnBtnClose();
        else
            Show();
    }

    /// <summary>Closes the popup when the card with the id <paramref name="uid"/> is deactivated.</summary>
    public void SetCloseWhenOtherUIEvent(int uid)
    {
        _refUID = uid;
        EventManager.Trigger.onUIEventObjListener -= OnOtherUIEvent;
        EventManager.Trigger.onUIEventObjListener += OnOtherUIEvent;
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        // Reads the item again, because a reconnection replaces the stored objects.
        if (item is not null && Inventory.GetItem(item.mId, out item, InventoryManager.BackpackOrEquipment))
            itemdata = item.itemData;
        SetDetailInfo();
    }

    public override void Hide()
    {
        StopListening();
        base.Hide();
    }

    public override void Delete() => StopListening();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PopupInventory.HideTooltips();
    }

    public override void OnDisableUI()
    {
        item = null;
        itemdata = null;
        if (FrameLoop.IsQuitting || !ContentsManager.IsInstall)
            return;
        // Clears the item that the popup's salvage button may have selected.
        Inventory.ClearSalvageItem();
        PopupInventorySalvage.RefreshShown();
    }

    public void ChangeViewMode(eSetEffectViewMode mode)
    {
        viewMode = mode;
        var isDetail = mode == eSetEffectViewMode.DETAIL;
        SetVisible("btn_seteffect", mode != eSetEffectViewMode.HIDE);
        SetVisible("spr_seteffect", mode == eSetEffectViewMode.SIMPLE);
        SetVisible("spr_iteminfo", isDetail);
        SetVisible("obj_scroll_desc2", !isDetail);
        SetVisible("obj_seteffect_info_detail", isDetail);
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        itemCard = CardItem.CreateItemCard(GetUIEventObject(ObjItemCardUIEventKey)!.Object)!;
    }

    protected virtual void SetDetailInfo()
    {
        if (itemdata is not { } row)
            return;
        ShowCard(row);
        RefreshButtons(row);
        SetLabel("lbl_name", (item is null ? ItemUtil.GetItemName(row) : ItemUtil.GetItemName(item)).Trim());
        SetVisible(RestorationUIEventKey, item?.IsRestoration() == true);
        SetColumn(1, Properties(row));
        SetColumn(2, Stats(row));
        ShowSkill(row);
        ShowUseDelay();
        ShowLifetime(row);
        ShowSetEffect(row);
        GetUIEventObjectMust<Table>("tbl_option").Reposition();
        for (var i = 1; i <= 3; i++)
            GetUIEventObjectMust<ScrollView>($"obj_scroll_desc{i}").ResetPosition();
    }

    void ShowCard(ItemData row)
    {
        itemCard.Init();
        itemCard.item = item;
        itemCard.ShowItem(row, count: 0); // for 0, the card shows the count of its own item
        itemCard.SetLockIcon(item?.IsLock() == true);
        itemCard.SetCompare(item is null || compareItem is null ? 0 : ItemUtil.CompareItem(item.itemId, compareItem.itemId));
        // Marks the card in red if the character's class can't equip the item.
        if (characterAi?.GetCharacterStatData() is { } wearer)
            itemCard.SetNoUse((eEquipClassType)wearer.GetEquipClassType());
    }

    void StopListening()
    {
        if (_refUID != 0 && EventManager.IsInstall)
            EventManager.Trigger.onUIEventObjListener -= OnOtherUIEvent;
        _refUID = 0;
    }

    void OnOtherUIEvent(string uiName, int uid, string uiEventObjKey, UiTrigger.UIEventObjEventID eventID, object? arg)
    {
        if (uid == _refUID && eventID == UiTrigger.UIEventObjEventID.Inactive)
            OnBtnClose();
    }
}
