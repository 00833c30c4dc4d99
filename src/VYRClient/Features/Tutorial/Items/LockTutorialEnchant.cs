using System.Numerics;
using System.Text.Json;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Enchants the weapon in hand, or else the one that came with the lesson. The graph says which, with {"enchantInfoID": 1}.</summary>
public class LockTutorialEnchant : TutorialUiBase
{
    const float ResultSeconds = 2.5f;

    /// <summary>In the bar of the window that opens, the hero stands where Skip was.</summary>
    static readonly Vector3 BesideTitle = new(-248, 0, 0);

    List<LockTutorialEnchantInfo.EnchantInfo> _enchantInfoList = [];
    LockTutorialEnchantInfo.EnchantInfo _currentEnchantInfo = new();
    LockTutorialEnchantInfo.ClassTypeEnchantInfo _currentClassTypeEnchantInfo = new();

    /// <summary>What came with it is used up: a lost connection or a fall has taken no more than the last words.</summary>
    public override bool IsKnown => !_enchantInfoList.Exists(static info => InventoryManager.instance.GetFirstItem(info.scrollItemID) is not null);

    public override void SetJsonParam(string json)
    {
        using var parameter = JsonDocument.Parse(json);
        var enchantInfoID = parameter.RootElement.TryGetProperty("enchantInfoID", out var id) ? id.GetInt32() : 0;
        foreach (var info in _enchantInfoList.Where(info => info.id == enchantInfoID))
        {
            foreach (var own in info.classTypeEnchantInfoList.Where(own => own.charClassType == OwnClass))
            {
                (_currentEnchantInfo, _currentClassTypeEnchantInfo) = (info, own);
                return;
            }
        }
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(1, UIName.WIDGET_HUD_BTN, "btn_inventory");
        PointAt(3, UIName.POPUP_INVENTORY, "btn_detailinfo");
        PointAt(4, UIName.POPUP_DETAIL_INFO_ITEM, "obj_itemcard");
        PointAt(5, UIName.POPUP_DETAIL_INFO_ITEM, "btn_enchant");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _interactiveTouchSceneNumbers.AddRange([1, 2, 3, 5, 6, 7, 8]);
        _enchantInfoList = Info<LockTutorialEnchantInfo>() is { } info ? info._enchantInfoList : [];
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 2:
                HideMarker(2);
                WhenOpen<PopupInventory>(Often, bag =>
                {
                    bag.SetTutorialEnchant(_currentClassTypeEnchantInfo.targetItemID);
                    // The hero may have a locked one of the same kind, which is listed first.
                    InventoryManager.instance.GetItem_ByItemId(_currentClassTypeEnchantInfo.targetItemID, out var unlocked, isLock: false);
                    var weapon = WeaponInHand() ?? unlocked.FirstOrDefault();
                    if (weapon is not null)
                        bag.SetGridPositionForTutorial(item => item.mId == weapon.mId);
                    NextFrame(() => FollowUnlocked(weapon is not null ? bag.GetItemCardByMID(weapon.mId, false) : bag.GetItemCard(_currentClassTypeEnchantInfo.targetItemID, false)));
                });
                break;
            case 6:
                GetUIEventObjectMust<Transform>("btn_skip").LocalPosition += BesideTitle;
                FollowWhenFound(6, Often, () => UIManager.Shown<WindowEnchant>() is { } window ? window.GetItemCardGameObj(_currentEnchantInfo.scrollItemID) : null);
                break;
            case 7:
                PointAt(7, UIName.WINDOW_ENCHANT, "btn_enchant");
                break;
            case 8:
                DimLater(scene, ResultSeconds);
                PointAt(8, UIName.POPUP_TOPBAR, "btn_close");
                break;
        }
    }

    /// <summary>None that the scroll does not fit, that may break, or that its owner has locked.</summary>
    Item? WeaponInHand()
    {
        var bags = InventoryManager.instance;
        return bags.GetInventory(eInventoryType.Equip).Values.FirstOrDefault(item => item.itemData is { } row && row.IsWeapon() && WindowEnchant.CheckSafeMode(row)
            && DataManager.Instance.loaderEnchantRate.IsEnableEnchant(_currentEnchantInfo.scrollItemID, row.itemRank) && bags.IsCanEnchant(item.itemId, item.mId, out _));
    }

    void FollowUnlocked(CardItem2? card)
    {
        if (card == null)
            return;
        if (!card.item!.IsLock())
        {
            Follow(2, card.Object);
            return;
        }
        ZonePacketHandler.onItemLockEvent += (result, _) =>
        {
            if (result == eCommonResult.Success && this != null)
                Follow(2, ObjectOf(card));
        };
        ZonePacketHandler.SendItemLock(card.item.mId);
    }
}
