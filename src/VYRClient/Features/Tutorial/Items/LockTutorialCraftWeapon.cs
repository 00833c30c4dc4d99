using VYRShareLib;

namespace VYRClient;

/// <summary>Tutorial in which the player crafts a weapon for the character's class from an older one.</summary>
public class LockTutorialCraftWeapon : TutorialUiBase
{
    readonly Dictionary<eCharacterClassType, LockTutorialCraftRecipeInfo.CraftRecipeInfo> _craftRecipeForCraftDic = [];
    LockTutorialCraftRecipeInfo.CraftRecipeInfo _craftRecipeInfo = new();
    CraftRecipeTable? _craftRecipeTable;

    Item? _takenOff;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        _craftRecipeInfo = _craftRecipeForCraftDic.GetValueOrDefault(OwnClass) ?? new();
        _craftRecipeTable = DataManager.Instance.loaderCraft?.GetCraftRecipe(_craftRecipeInfo.craftRecipeID);
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_make");
        PointAt(scene: 5, UIName.WINDOW_CRAFT, "btn_canCountRight");
        PointAt(scene: 6, UIName.WINDOW_CRAFT, "btn_craft");
        PointAt(scene: 7, UIName.POPUP_CRAFT_RESULT, "btn_ok");
        PointAt(scene: 8, UIName.POPUP_TOPBAR, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4, 5, 6, 7, 8]);
        foreach (var recipe in Info<LockTutorialCraftRecipeInfo>() is { } info ? info._craftRecipeInfoList : [])
            _craftRecipeForCraftDic[recipe.charClassType] = recipe;
    }

    /// <summary>Ignores clicks until the craft is done. Otherwise, they would skip the result, and the player could close the window without the item.</summary>
    protected override bool ProcessInteractiveTouch(string key, UIEventType type, UIEventObject uiEvent)
    {
        var awaitsResult = WindowCraft.Crafting && key == GetTouchUIEventKey(sceneNumber: 7);
        return !awaitsResult && base.ProcessInteractiveTouch(key, type, uiEvent);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 1 when _craftRecipeTable is not null:
                TakeOffWeapon();
                break;
            case 3 when _craftRecipeTable is not null && UIManager.Find<WindowCraft>() is { } window:
                InventoryManager.instance.GetItem_ByItemId(_craftRecipeInfo.unEquipMaterialWeaponItemID, out var weapons);
                // Unlocks the old weapon, because locked items cannot be used as material.
                foreach (var weapon in weapons.Where(weapon => weapon.IsLock()))
                    ZonePacketHandler.SendItemLock(weapon.mId); // toggles the lock
                // Lists the weapon types, so that the player can select one.
                window.SetTutorialProductionDrawingSelectSubType(_craftRecipeTable);
                AttachMarkerWhenFound(scene: 3, FastPollSeconds, () => ObjectOf(window.GetTargetSubtypeCardItemTutorialCraft()));
                break;
            case 4 when _craftRecipeTable is not null && UIManager.Find<WindowCraft>() is { } window:
                // Selects the item's recipe, and scrolls to it.
                window.SetTutorialProductionDrawing(_craftRecipeTable.craftItem);
                AttachMarkerWhenFound(scene: 4, FastPollSeconds, () => ObjectOf(window.GetTargetCardItemTutorialCraft()));
                break;
            case 7:
                HideMarkerUntilReady(scene: 7, maxSeconds: 10);
                WhenOpen<PopupCraftResult>(SlowPollSeconds, _ => ShowMarker(scene: 7));
                break;
        }
    }

    void TakeOffWeapon()
    {
        var bags = InventoryManager.instance;
        var weaponId = _craftRecipeInfo.unEquipMaterialWeaponItemID;
        if (bags.GetFirstEquipedItemByItemID(weaponId) is { } worn)
        {
            Toast.Say("UI_GuildBattle_UnEquip");
            _takenOff = worn;
            bags.UnEquipItem(worn);
        }
        else if (!bags.GetInventory(eInventoryType.Equip).Values.Any(static item => item.itemData?.IsWeapon() == true))
        {
            // Finds the old weapon in the bag, where an interrupted tutorial may have left it.
            bags.GetItem_ByItemId(weaponId, out var weapons);
            _takenOff = weapons.FirstOrDefault();
        }
    }

    /// <summary>Equips the old weapon again, unless crafting has consumed it.</summary>
    protected override void OnClose()
    {
        base.OnClose();
        if (_takenOff is not { } weapon)
            return;
        _takenOff = null;
        UIManager.Instance.delayActionProcess.AddGeneralDelayAction(() =>
        {
            if (ZonePlayer.OwnRules?.IsAlive() != true)
                return false;
            if (InventoryManager.instance.GetItemDataByMid(weapon.mId) is not null)
                InventoryManager.instance.EquipItem(weapon);
            return true;
        }, FastPollSeconds);
    }

    public override void Hide()
    {
        base.Hide();
        if (UIManager.Find<WindowCraft>() is { } window)
            window.SetTutorialEnd();
    }
}
