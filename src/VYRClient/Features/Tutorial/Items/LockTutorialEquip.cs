using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the bag and what the character wears, and has the new weapon and armour put on.</summary>
public class LockTutorialEquip : TutorialUiBase
{
    /// <summary>All that is better is worn, for instance by a press on the offer that comes with a new item.</summary>
    public override bool IsKnown => BetterOutfit().Length == 0;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(1, UIName.WIDGET_HUD_BTN, "btn_inventory");
        PointAt(2, UIName.POPUP_INVENTORY, "itemList_center");
        PointAt(3, UIName.POPUP_INVENTORY, "itemList_center");
        PointAt(4, UIName.POPUP_CHARACTER_STATUS, "obj_tab1");
        PointAt(5, UIName.POPUP_INVENTORY, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _interactiveTouchSceneNumbers.AddRange([1, 5]);
        AskFor(3, static () => UIManager.Shown<PopupInventory>() == null || BetterOutfit().Length == 0);
    }

    /// <summary>Weapons and armour in the bag that are better than what the hero wears, and not for higher levels.</summary>
    public static Item[] BetterOutfit()
    {
        var bags = InventoryManager.instance;
        var worn = bags.GetInventory(eInventoryType.Equip).Values;
        return [.. bags.GetInventory(eInventoryType.Backpack).Values.Where(item => item.itemData is { } row && (row.IsWeapon() || row.equipSlot == eEquipSlot.Armor)
            && bags.IsCanEquip(item) && row.itemLevel <= ZonePlayer.Instance.PCLevel
            && worn.Where(other => row.IsWeapon() ? other.itemData!.IsWeapon() : other.itemData!.equipSlot == row.equipSlot)
                .All(other => ItemUtil.CompareItem(row, other.itemData) > 0))];
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) == 2)
            WhenOpen<PopupCharacterStatus>(Seldom, status => status.StartEquipTutorial());
        // Behind what was bought and found since, it lies far down.
        else if (NumberOf(scene) == 3)
            WhenOpen<PopupInventory>(Seldom, static bag => bag.SetGridPositionForTutorial(static item => Array.Exists(BetterOutfit(), better => better.mId == item.mId)));
        // Whoever has closed the bag by himself has no cross left to press.
        else if (NumberOf(scene) == 5 && UIManager.Shown<PopupInventory>() == null)
            NextFrame(GoNextScene);
    }
}
