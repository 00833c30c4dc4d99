/*
 * Connects the player's character with the HUD. BindHud creates the joystick, which StickDirection
 * then reads, and brings the area name and the skill buttons up to date. The joystick is the only
 * widget kept in a field. Methods that update another widget look it up through UIManager or
 * HasHud on each call, and skip the update if it does not exist, so they also work before the HUD
 * is there.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Updates the HUD for the player's character, and reads the joystick that moves the character.
public partial class ZonePlayer
{
    static readonly eSkillSlot[] SkillButtons = [eSkillSlot.Attack, eSkillSlot.Defense, eSkillSlot.Special, eSkillSlot.Ultimate, eSkillSlot.Awaken];

    /// <summary>
    /// Null until BindHud runs, and afterwards too if CreateJoystick returns null. StickDirection
    /// is then null even in joystick mode.
    /// </summary>
    WidgetHudJoystick? widgetJoystick;

    /// <summary>The joystick's direction; null while the joystick is not in use.</summary>
    Vector3? StickDirection => ControllerType == eMoveController.Joystick && widgetJoystick != null ? widgetJoystick.direction : null;

    static void ShowWaysToGrow() => UIManager.Open<PopupHudContentGuide>();

    /// <summary>
    /// Reuses an existing mask and opens one only if none is found. The second null check covers
    /// the case that Open returns none either.
    /// </summary>
    public void ShowPlayerHitUI()
    {
        var mask = UIManager.Find<WidgetScreenMask>();
        if (mask == null)
            mask = UIManager.Open<WidgetScreenMask>();
        if (mask != null)
            mask.PlayOnce();
    }

    public void ShowTargetUI(ZoneCharacterControl target)
    {
        // Needs a target that is not null; HideTargetUI is the way to clear the display. Fountains
        // and Christmas tree NPCs leave the previous target's info in place.
        var ai = target.GetCharacterAi();
        if (!ai.IsFountainNPC() && !ai.IsFountain() && !ai.IsChristmasTreeNPC() && UIManager.Find<WidgetHudTargetInfo>() is { } info)
            info.InitCharacter(target);
    }

    void BindHud()
    {
        widgetJoystick = WidgetHudJoystick.CreateJoystick();
        // The joystick is created even if there is no HUD; only the updates below depend on it.
        if (HasHud(out var hud))
        {
            hud.SetUIRadarPlayer();
            // Outside a known area the radar keeps the name it has.
            if (AreaHere is { } area)
                ShowAreaName(area);
            foreach (var slot in SkillButtons)
                hud.UpdateSkillButton(slot);
        }
    }

    static void RefreshHud()
    {
        if (HasHud(out var hud))
            hud.OnInitZonePlayer();
    }

    /// <summary>Sends requests, shows notices and resets items' group cooldowns after the character's model has loaded in a zone.</summary>
    static void OnZoneEntered()
    {
        GuildManager.instance.CheckAndShowGuildSecessionMessage_Chat();
        SkillManager.instance.OnZoneEnter();
        ItemExtentions.ResetItemDelay();
        WidgetHudBtn.RequestToServerHasPetRemix();
        WidgetMenu.RequestToServerHasSpawnBoss();
    }

    static void SelectWidgetSkill(eSkillSlot slot)
    {
        if (HasHud(out var hud))
            hud.SelectSkill(slot);
    }

    /// <param name="index">slot on the visible page, from 0</param>
    static void UseQuickSlot(int index)
    {
        if (UIManager.Find<WidgetHudQuickSlot>() is { } bar)
            bar.UseByKey(index);
    }

    static void PickNextTarget()
    {
        if (UIManager.Find<WidgetHudPicking>() is { } cards)
            cards.OnTabSelectTarget();
    }

    static void ShowSkillUse(int skillId)
    {
        if (UIManager.Find<WidgetHudSkill>() is { } buttons)
            buttons.OnUseSkill(skillId);
    }

    static void ShowAreaName(AreaSettingData area)
    {
        // The area data holds the PK type as a plain value, so it is cast to the enum that the
        // radar expects.
        if (UIManager.Find<WidgetHudRadar>() is { } radar)
            radar.SetAreaName(area.areaNameKey, (eAreaPKType)area.areaPKType);
    }

    static void ShowAreaBanner(int zoneId, short areaId) => ChatManager.Instance.AddPopupHudZoneNotify(zoneId, areaId);

    static void ShowPicked(ZoneCharacterControl? target)
    {
        if (UIManager.Find<WidgetHudPicking>() is { } cards)
            cards.SelectTarget(target);
    }

    static void ShowBattleTarget(ZoneCharacterControl enemy)
    {
        if (UIManager.Find<WidgetHudPicking>() is { } cards)
            cards.SetCurrentBattleTarget(enemy);
    }

    static void HideTargetUI()
    {
        // Null tells the widget that there is no target.
        if (UIManager.Find<WidgetHudTargetInfo>() is { } info)
            info.InitCharacter(null);
    }

    static void ShowItemCount(Item item)
    {
        // The lookup fails once the stack has left the inventory, and only this result counts, not
        // the item's own count.
        var isUsedUp = !InventoryManager.instance.GetItem(item.mId, out _);
        // Replaces a used-up stack in its quick slot with the item's next stack. If there is none, empties the slot.
        if (isUsedUp)
            InventoryManager.instance.QuickSlotUpdate(item.mId, coolTimeEnd: 0);
        else if (UIManager.Find<WidgetHudQuickSlot>() is { } slots)
            slots.RefreshItem(item);
        // Runs in both cases, so the bag's card also follows when the stack is used up.
        if (UIManager.Find<PopupInventory>() is { } bag)
            bag.RefreshItem(item);
    }

    void ShowGathering(CharacterAi thing)
    {
        var bar = WidgetHudProgress.ShowCollectableCollectionUI(thing.zId, thing.charId);
        // Set only on a bar that was really shown; without one, nothing reports to
        // Collection.OnCollected from here.
        if (bar != null)
            bar.SetCollectedDelegate(Collection.OnCollected);
    }

    static void HideGathering() => WidgetHudProgress.HideCollectableCollectionUI();

    /// <summary>
    /// The "!" only silences the compiler: hud can be null, so callers may use it only if the
    /// result is true.
    /// </summary>
    static bool HasHud(out UIZoneHUD hud)
    {
        hud = UIZoneHUD.GetInstance()!;
        return hud != null;
    }
}
