/*
 * Joins two UIStorage lists, backpack and warehouse, into one window with size counters, an extend
 * button and a picture of the keeper. OnInit wires both sides to their UI objects and requests the
 * warehouse list, and RefreshTab hands each side its inventory and redraws it. Clicks on the move
 * buttons go to the side that gives the items away. The static StorageTab is written by both sides
 * and reset when the window is disabled.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The warehouse beside the backpack.</summary>
public partial class WindowStorage : UIWindow
{
    public enum eStorageTab { None, WareHouse, Inventory }

    public const string BtnSaveUIEventKey = "btn_save", UIEventKeyScrollItemView = "scr_scrollview2l", UIEventKeyScrollStoreItemView = "scr_scrollviewl";
    public const string CenterPosInvenItemsUIEventKey = "CenterPosInvenItems", CenterPosStorageItemsUIEventKey = "CenterPosStorageItems";

    const string DefaultKeeper = "UI/Spine/NPC_humanf_keeper_01_spine";

    /// <summary>Side of the window on which items are selected; None if no item is selected.</summary>
    public static eStorageTab StorageTab;

    UIStorage uiStorageInven = null!, uiStorageStorage = null!;
    int _npcID = -1;
    /// <summary>
    /// Path of the picture that was set last; UpdateSpine compares with it to avoid loading the
    /// same one again.
    /// </summary>
    string? _portrait;

    /// <summary>Actor id of the storage NPC. It is sent with each request to move items.</summary>
    public int npczId
    {
        set
        {
            uiStorageInven.npczid = value;
            uiStorageStorage.npczid = value;
        }
    }

    /// <summary>
    /// Needs a current character, which Refresh checks before it calls RefreshTab.
    /// </summary>
    static int BagSize => AccountInfo.Instance.GetCurrentCharaceter()!.bagSize;
    static int WareHouseSize => AccountInfo.Instance.userInfo!.wareHouseSize;

    public void ResetAfterShow(int npcID, int npcZID)
    {
        // Call this after the window has been enabled, because OnEnableUI sets the id back to -1.
        _npcID = npcID;
        npczId = npcZID;
        UpdateSpine();
    }

    public void RefreshTab()
    {
        // Each side needs its SetItem before its RefreshTab, which filters, draws and checks the
        // selection against the bag given here.
        uiStorageInven.SetItem(eStorageTab.Inventory, InventoryManager.instance.GetInventory(eInventoryType.Backpack));
        uiStorageStorage.SetItem(eStorageTab.WareHouse, InventoryManager.instance.GetInventory(eInventoryType.Warehouse));
        uiStorageInven.RefreshTab();
        uiStorageStorage.RefreshTab();
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        SetLabel("lbl_curStorageSize", $"{InventoryManager.instance.GetInventory(eInventoryType.Warehouse).Count}");
        SetLabel("lbl_maxStorageSize", $"{WareHouseSize}");
        SetLabel("lbl_curBagSize", $"{InventoryManager.instance.GetCurrentInventorySize()}");
        SetLabel("lbl_maxBagSize", $"{BagSize}");
        var canExtend = InventoryManager.instance.IsCanExtendWareHouse(out _);
        SetVisible("btn_extend", canExtend);
        SetVisible("btn_extend_disable", !canExtend);
        UpdateSpine();
    }

    /// <summary>Shows all kinds of items in the backpack, with the tutorial's item first.</summary>
    [PublicAPI]
    public void SetTutorialStorageBegin(int itemID)
    {
        // The toggle has to come before the sorting, because OnChangeItemKind rebuilds the list in
        // its usual order and would undo it.
        SetToggle("obj_itemkind_r_1", true);
        // The operands are swapped to put true first: if only a is the tutorial's item,
        // false.CompareTo(true) is negative and a comes before b.
        uiStorageInven.SortItem((a, b) => (b.itemId == itemID).CompareTo(a.itemId == itemID));
    }

    [PublicAPI] public SceneObject? GetTutorialStorageItemCardGameObj(int itemID) => uiStorageInven.GetTutorialStorageItemCardGameObj(itemID);

    public override void Refresh()
    {
        // Skips the update without a current character, since BagSize would fail on null.
        if (Object.ActiveInHierarchy && AccountInfo.Instance.GetCurrentCharaceter() is not null)
            RefreshTab();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // Handles disabled buttons like enabled ones, because a click on them shows why they are disabled.
        switch (key)
        {
            // Each button acts on the side that the items leave: withdrawing on the warehouse,
            // saving on the backpack.
            case "btn_withdraw" or "btn_withdraw_disable": uiStorageStorage.OnBtnWithDraw(); break;
            case BtnSaveUIEventKey or "btn_save_disable": uiStorageInven.OnBtnSave(); break;
            case "btn_extend" or "btn_extend_disable": OnBtnExtend(); break;
        }
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        _npcID = -1; // shows the default keeper
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null); // hides the popups; some return when this window closes
        PopupTopbar.SetTopBar(Localization.Get("UIStorage")!, ID, showMenuTab: false, eWebGuideType.Storage, flushMemory: true, deleteOwner: false);
    }

    public override void OnDisableUI() => StorageTab = eStorageTab.None;

    protected override void OnInit()
    {
        isCallShowForNextUIWhenProcessBackBtn = false; // keeps the scroll positions when the back key closes a question above
        ZonePacketHandler.SendGetWareHouseList();
        // The keys are interchanged: obj_storage has the backpack, and obj_inven the warehouse.
        uiStorageInven = SetUpSide("obj_storage", suffix: "r", scrollKey: UIEventKeyScrollItemView, gridKey: "obj_table2l", moveButtonKey: BtnSaveUIEventKey, () => BagSize);
        uiStorageInven.lbl_savePrice = GetUIEventObjectMust<Label>("lbl_savePrice");
        uiStorageStorage = SetUpSide("obj_inven", suffix: "l", scrollKey: UIEventKeyScrollStoreItemView, gridKey: "obj_tablel", moveButtonKey: "btn_withdraw", () => WareHouseSize);
    }

    static void OnBtnExtend() => PopupInventoryExtend.Offer(PopupInventoryExtend.eExtendType.WareHouse);

    /// <summary>
    /// Takes the size as a function, not a number, so that each redraw reads the current size, for
    /// example after an extension.
    /// </summary>
    UIStorage SetUpSide(string key, string suffix, string scrollKey, string gridKey, string moveButtonKey, Func<int> getBagSize)
    {
        var side = GetUIEventObject(key)!.Object.GetOrAddComponent<UIStorage>();
        side.uiScroll = GetUIEventObjectMust<ScrollView>(scrollKey);
        side.uiGrid = GetUIEventObjectMust<Grid>(gridKey);
        side.uiBtnMove = GetUIEventObject(moveButtonKey)!.Object;
        // The disabled button's key derives from the enabled one, such as btn_save_disable from
        // btn_save.
        side.uiBtnMove_disable = GetUIEventObject($"{moveButtonKey}_disable")!.Object;
        side.obj_selectItem = GetUIEventObject($"obj_itemSelect_{suffix}")!.Object;
        side.lbl_selectItemName = GetUIEventObjectMust<Label>($"lbl_itemName_{suffix}");
        for (var tab = 0; tab < (int)PopupInventory.eItemKind._MAX; tab++)
        {
            // Declared inside the loop so that each handler captures its own kind; capturing tab
            // would give all of them its final value. Toggle keys count from 1, so kind 0 belongs
            // to the key ending in _1.
            var kind = (PopupInventory.eItemKind)tab;
            OnToggleOn($"obj_itemkind_{suffix}_{tab + 1}", () => side.OnChangeItemKind(kind));
        }
        // Comes after the assignments above, because Init already writes to obj_selectItem and
        // lbl_selectItemName.
        side.Init(getBagSize);
        return side;
    }

    void UpdateSpine()
    {
        // Falls back to the default keeper if the dictionary, the NPC's entry or its path is
        // missing, as with id -1. An empty path is no fallback case: it leaves the current picture
        // as it is.
        var path = DataManager.Instance.loaderCharBaseStat._npcSpineInfoDic?.GetValueOrDefault(_npcID)?.spinePath ?? DefaultKeeper;
        if (path.Length == 0 || path == _portrait)
            return;
        _portrait = path;
        SetSpine("tex_npc", path, isExtensionExceptedPath: true);
    }
}
