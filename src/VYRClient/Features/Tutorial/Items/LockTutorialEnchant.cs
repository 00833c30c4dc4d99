using System.Numerics;
using System.Text.Json;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tutorial for enchanting the weapon that <see cref="SetJsonParam"/> selects.</summary>
public class LockTutorialEnchant : TutorialUiBase
{
    /// <summary>Offset of the skip button, which could otherwise cover the player's health.</summary>
    static readonly Vector3 BesideTitle = new(-248, 0, 0);

    List<LockTutorialEnchantInfo.EnchantInfo> _enchantInfoList = [];
    LockTutorialEnchantInfo.EnchantInfo _currentEnchantInfo = new();
    LockTutorialEnchantInfo.ClassTypeEnchantInfo _currentClassTypeEnchantInfo = new();

    public override void SetJsonParam(string json)
    {
        using var parameter = JsonDocument.Parse(json);
        var enchantInfoID = parameter.RootElement.TryGetProperty("enchantInfoID", out var id) ? id.GetInt32() : 0;
        foreach (var info in _enchantInfoList.Where(info => info.id == enchantInfoID))
        {
            foreach (var own in info.classTypeEnchantInfoList.Where(own => own.charClassType == OwnClass))
            {
                _currentEnchantInfo = info;
                _currentClassTypeEnchantInfo = own;
                return;
            }
        }
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_inventory");
        PointAt(scene: 3, UIName.POPUP_INVENTORY, "btn_detailinfo");
        PointAt(scene: 4, UIName.POPUP_DETAIL_INFO_ITEM, "obj_itemcard");
        PointAt(scene: 5, UIName.POPUP_DETAIL_INFO_ITEM, "btn_enchant");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 5, 6, 7, 8]);
        _enchantInfoList = Info<LockTutorialEnchantInfo>() is { } info ? info._enchantInfoList : [];
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            // The player selects the weapon in the bag.
            case 2:
                HideMarkerUntilReady(scene: 2);
                WhenOpen<PopupInventory>(FastPollSeconds, bag =>
                {
                    var weaponId = _currentClassTypeEnchantInfo.targetItemID;
                    bag.SetTutorialEnchant(weaponId); // scrolls to the weapon
                    NextFrame(() => AttachMarkerToUnlocked(bag.GetItemCard(weaponId, checkEquiped: false)));
                });
                break;
            // The player selects the scroll.
            case 6:
                // Moves the skip button, because it would cover the player's health on narrow screens.
                GetUIEventObjectMust<Transform>("btn_skip").LocalPosition += BesideTitle;
                AttachMarkerWhenFound(scene: 6, FastPollSeconds, () =>
                    UIManager.Shown<WindowEnchant>() is { } window ? window.GetItemCardGameObj(_currentEnchantInfo.scrollItemID) : null);
                break;
            case 7:
                PointAt(scene: 7, UIName.WINDOW_ENCHANT, "btn_enchant");
                break;
            case 8:
                PointAt(scene: 8, UIName.POPUP_TOPBAR, "btn_close");
                break;
        }
    }

    /// <summary>Unlocks the item if necessary, then attaches the marker to its card.</summary>
    void AttachMarkerToUnlocked(CardItem2? card)
    {
        if (card == null)
            return;
        if (!card.item!.IsLock())
        {
            AttachMarker(scene: 2, card.Object);
            return;
        }
        // Attaches the marker once the server has unlocked the item. onItemLockEvent removes its handlers after each reply.
        ZonePacketHandler.onItemLockEvent += (result, _) =>
        {
            if (result == eCommonResult.Success && this != null)
                AttachMarker(scene: 2, ObjectOf(card)); // does nothing if the card was destroyed meanwhile
        };
        ZonePacketHandler.SendItemLock(card.item.mId); // toggles the lock
    }
}
