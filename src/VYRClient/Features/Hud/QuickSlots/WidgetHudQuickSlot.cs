using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Twelve slots for items, four on each page. All pages show while the player edits them.</summary>
public partial class WidgetHudQuickSlot : UIVYRWidget
{
    const int SLOT_MAX = 12, PAGE_MAX = 3, PAGE_SLOTS = SLOT_MAX / PAGE_MAX, FIRST_KEY = 5;

    readonly List<CardHudQuickSlot> quickSlotList = [];
    readonly Vector3[] vSlotPos = new Vector3[PAGE_MAX];
    readonly Transform[] tmSlot = new Transform[PAGE_MAX];
    readonly ZCCRef zccRef = new();

    /// <summary>The visible page, from 1. Saved with the account.</summary>
    static int Page
    {
        get => Math.Clamp(GameConfig.Account?.clientSave.quickSlotPage ?? 1, 1, PAGE_MAX);
        set => GameConfig.Account?.clientSave.quickSlotPage = value;
    }

    public void SetZcc(ZoneCharacterControl zcc) => zccRef.Set(zcc);

    public void SetQuickSlot()
    {
        foreach (var card in quickSlotList)
            card.SetQuickSlot(QuickSlotManager.instance.GetQuickSlot(card.slotIndex), OnCoolTimeEnd);
    }

    /// <summary>Begins or ends the editing of the slots.</summary>
    /// <param name="isAutoUse">whether to run <see cref="CheckQuickSlotAutoUse"/> when the editing ends</param>
    public void SetEditMode(bool isEdit, bool isAutoUse)
    {
        if (isEdit)
        {
            UIManager.Hide<PopupInventory>();
            UIManager.Open<PopupInventoryQuickSlot>();
        }
        else if (UIManager.IsShown<PopupInventoryQuickSlot>())
        {
            UIManager.Hide<PopupInventoryQuickSlot>();
        }
        RefreshPageInfo(isEdit);
        SetVisible("btn_manage", !isEdit);
        SetVisible("btn_manage_edit", isEdit);
        SetVisible("btn_nextSlot", !isEdit);
        for (var page = 1; page <= PAGE_MAX; page++)
        {
            SetVisible($"obj_editmode{page}", isEdit);
            SetVisible($"obj_basicmode{page}", !isEdit);
        }
        EditMode(isEdit); // updates the slots
        if (!isEdit && isAutoUse)
            CheckQuickSlotAutoUse();
        EditChatArea(isEdit); // moves the chat aside, or back
    }

    /// <summary>Sets whether the next click on a slot assigns the selected inventory item to it.</summary>
    public void Ready(bool takesSelectedItem)
    {
        foreach (var card in quickSlotList)
            card.Ready(takesSelectedItem);
    }

    public void RefreshItem(Item item)
    {
        if (quickSlotList.Find(card => card.GetItem()?.mId == item.mId) is { } card)
            card.SetItem(item);
    }

    /// <param name="item">the stack after the use; null if it is used up</param>
    /// <param name="lastUseCoolTime">end of the cooldown that the use has started, in seconds of <see cref="Clock.RealTime"/>; 0 for no cooldown</param>
    public void UseQuickSlotItemFromServer(int slotIndex, Item? item, float lastUseCoolTime)
    {
        if (slotIndex is >= 1 and <= SLOT_MAX)
            quickSlotList[slotIndex - 1].UseItemFromServer(item, lastUseCoolTime);
        // Updates the cooldowns of all other healing potions, because they may share this cooldown.
        foreach (var card in quickSlotList.Where(card => card.slotIndex != slotIndex && card.GetItem()?.itemData?.IsHealingPotion() == true))
            card.StartCoolTime();
    }

    /// <param name="index">slot on the visible page, from 0</param>
    public void UseByKey(int index) => quickSlotList[(Page - 1) * PAGE_SLOTS + index].OnBtnClick();

    public CardHudQuickSlot GetFirstQuickSlotCard() => quickSlotList[0];

    /// <summary>Shows or hides the second and third page.</summary>
    [PublicAPI]
    public void OnBtnPageUp(bool isUp)
    {
        SetVisible("obj_slot_2", isUp);
        SetVisible("obj_slot_3", isUp);
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        SetQuickSlot();
        // SetQuickSlot has cancelled the assignment of the selected item, so start it again.
        if (UIManager.Shown<PopupInventoryQuickSlot>() is { SelectedItem: not null })
            Ready(takesSelectedItem: true);
    }

    public override void OnDisableUI() => StopAutoPotion();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_manage")
        {
            OnBtnManage(isEdit: true);
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_QuickSlot); // may show an advertisement
        }
        else if (key == "btn_manage_edit")
        {
            OnBtnManage(isEdit: false);
        }
        else if (key == "btn_nextSlot")
        {
            OnBtnNextSlot();
        }
    }

    protected override void OnDestroyed() => zccRef.Reset();

    protected override void OnInit()
    {
        for (var slot = 1; slot <= SLOT_MAX; slot++)
        {
            var card = CardHudQuickSlot.CreateQuickSlotCard(GetUIEventObject($"obj_slot{slot}")!.Object);
            card.slotIndex = slot;
            card.ShowKey(FIRST_KEY + (slot - 1) % PAGE_SLOTS);
            quickSlotList.Add(card);
        }
        // Stores each page's position and transform. Despite their names, both arrays contain pages, not slots.
        for (var page = 0; page < PAGE_MAX; page++)
        {
            vSlotPos[page] = GetUIEventObject($"obj_slot_pos_{page + 1}")!.Transform.LocalPosition;
            tmSlot[page] = GetUIEventObject($"obj_slot_{page + 1}")!.Transform;
        }
        SetEditMode(isEdit: false, isAutoUse: false);
    }

    static void EditChatArea(bool isEdit)
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is { } widgetActionBtnBottom)
            widgetActionBtnBottom.QuickSlotEditMode(isEdit);
    }

    void OnBtnManage(bool isEdit)
    {
        // When editing ends, delete PopupInventoryQuickSlot, which then ends the edit mode itself.
        var isEnded = !isEdit && UIManager.Delete<PopupInventoryQuickSlot>();
        if (!isEnded)
            SetEditMode(isEdit, isAutoUse: true); // at the end, also uses the items that were switched on
        RefreshPageInfo(isEdit);
    }

    void OnBtnNextSlot()
    {
        Page = Page % PAGE_MAX + 1;
        RefreshPageInfo(isEditMode: false);
    }

    void RefreshPageInfo(bool isEditMode)
    {
        SetLabel("lbl_pageNum", $"{Page}");
        for (var i = 0; i < PAGE_MAX; i++)
        {
            tmSlot[i].Object.SetActive(isEditMode || i + 1 == Page);
            // Places the visible page at the first page's position, except in the edit mode.
            tmSlot[i].LocalPosition = vSlotPos[isEditMode ? i : 0];
        }
    }

    void EditMode(bool isEdit)
    {
        foreach (var card in quickSlotList)
            card.EditMode(isEdit);
    }
}
