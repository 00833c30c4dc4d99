using Engine;
using VYRShareLib;

namespace VYRClient;

// Uses items. The item type decides what happens.
public partial class InventoryManager
{
    const int AsksFirst = 1, BlessingCategory = 30000, MostBoxesAtOnce = 11;

    /// <summary>Uses, equips or unequips an item, or opens the window in which players use it.</summary>
    /// <returns>not used by any caller</returns>
    public bool UseItem(Item? item, int target_zId, bool is_auto_use)
    {
        if (item?.itemData is not { } row || !HasLevelFor(row))
            return false;
        if (row.IsWearable())
        {
            if (IsEquipedItem(item.mId))
                UnEquipItem(item);
            else
                EquipItem(item);
            return false;
        }
        switch (row.itemType)
        {
            case eItemType.teleportScroll or eItemType.zoneQuestTeleportScroll when ZonePlayer.Instance.IsBattleState:
                PopupHudMessageBox.ShowCannotDoThatInBattle();
                return false;
            case eItemType.zoneQuestTeleportScroll when !ZonePlayer.Instance.CanTeleport():
                return false;
            case eItemType.zoneQuestTeleportScroll:
                UIManager.Open<WindowTeleportPVE>();
                break;
            case eItemType.teleportScroll:
                OpenTeleportUI(item.mId);
                break;
            case eItemType.teleportSlotExtend:
                if (!ZonePlayer.Instance.CanTeleport())
                    break;
                OpenTeleportUI(item_mId: 0);
                FreeTeleportManager.Instance.OfferSlot(item);
                break;
            case eItemType.retreatStone:
                var canTeleport = UseRetreatStone(item); // does not use the stone yet
                if (!canTeleport)
                    break;
                // Asks before leaving a dungeon, because a wrong click could end a run that the player has paid for.
                if (SceneLoader.Instance.GetZoneData()?.IsInstanceDungeon() == true)
                    ConfirmDialog.Confirm(Localization.Get("UIInstantQuitConfirmScenario"), () => SendUseItem(item, target_zId, count: 1, is_auto_use: false));
                else
                    SendUseItem(item, target_zId, count: 1, is_auto_use: false);
                break;
            case eItemType.zoneMoveScroll:
                UseZoneMoveScroll(item);
                break;
            case eItemType.weaponEnchantScroll or eItemType.armourEnchantScroll or eItemType.accessoryEnchantScroll:
                WindowEnchant.DefaultSelectScroll = item;
                UIManager.Open<WindowEnchant>();
                return false;
            case eItemType.protectEnchantstone:
                UIManager.Open<WindowEnchant>();
                break;
            case eItemType.shardEnchantScroll:
                UIManager.Open<WindowShardEnchant>();
                break;
            case eItemType.reforgeEnchant:
                WindowReforge.DefaultSelectedEnchantScroll = item;
                UIManager.Open<WindowReforge>();
                break;
            case eItemType.reforgeStone:
                WindowReforge.DefaultSelectedStone = item;
                UIManager.Open<WindowReforge>();
                break;
            case eItemType.craftItem:
                UIManager.Open<WindowCraft>();
                break;
            case eItemType.skillBook:
                UseSkillBookItem(item);
                break;
            case eItemType.skillInit:
                UseSkillInitItem(item);
                break;
            case eItemType.petSummonStone when Character.registeredPetId == 0:
                UIManager.Open<WindowPet>();
                break;
            case eItemType.petSummonStone:
                SendUseItem(item, target_zId, count: 1, is_auto_use: false);
                break;
            case eItemType.petAwakenStone:
                if (UIManager.Open<WindowPet>() is { } pets)
                    pets.SetAwakenTab();
                break;
            case eItemType.petSummonBead when row.etcValue == AsksFirst:
                AskFirst("UI_PetItem_Popup1", "UI_PetItem_Popup2", "UICancel", () => DoDefaultUseItem(item, target_zId));
                break;
            case eItemType.buff:
                UseBuffItem(item, is_auto_use);
                break;
            case eItemType.package when row.etcValue == AsksFirst:
                AskFirst("UI_TimeItem_Popup1", "UI_TimeItem_Popup2", "UI_TimeItem_Popup3", () => UsePackageItem(item));
                break;
            case eItemType.package or eItemType.gamble or eItemType.backpackExtend or eItemType.bonusPackage:
                UsePackageItem(item);
                break;
            case eItemType.contributePoint:
                SendUseItem(item, target_zId, item.count, is_auto_use: false);
                break;
            case eItemType.normalItem when row.IsNameTicket():
                Confirm(Localization.Get("UIItemPopUpNewName"), item, OnUseItemResult);
                break;
            case eItemType.raceDmg or eItemType.manorDelivery:
                break;
            default:
                DoDefaultUseItem(item, target_zId);
                break;
        }
        return true;
    }

    /// <summary>Opens a package. This needs a free slot in the backpack, unless the item extends the backpack.</summary>
    public void UsePackageItem(Item item)
    {
        if (!item.itemData!.IsBackpackExtend() && !IsEnoughBackPackSpace())
        {
            Toast.Say("UIInventoryInsufficient");
            return;
        }
        // Checks the short lock that blocks all packages after the player has opened some through PopupItemDevide.
        var isUnlocked = PopupItemDevide.CheckWindowOpenLock();
        if (!isUnlocked)
            return;
        var opensOnlyOne = item.HasUseDelay() || item.itemData!.IsBonusPackage();
        if (opensOnlyOne)
            SendUseItem(item, target_zId: 0, count: 1, is_auto_use: false);
        else if (item.count > 1)
            PopupItemDevide.Show(Localization.Get("UIItemPopUpUseItem1"), item, OnDevideResult_Use, Localization.Get("UIItemPopUpUseItem2"),
                Localization.Get("UICancel"), (int)Math.Min(item.count, MostBoxesAtOnce));
        else
            SendUseItem(item, target_zId: 0, item.count, is_auto_use: false);
    }

    /// <summary>Uses an item with a status effect, unless a stronger one of its category is active.</summary>
    public void UseBuffItem(Item item, bool is_auto_use)
    {
        var effect = DataManager.Instance.GetSkillUnitData(item.itemData!.itemSkill)?.statusEffect;
        if (effect?.category == BlessingCategory)
            UseBlessing(item, effect, is_auto_use);
        else if (effect is not null && HasStrongerThan(effect))
            Toast.Say("Uibuff_fantasypotion_error");
        else
            SendUseItem(item, target_zId: 0, count: 1, is_auto_use);
    }

    /// <summary>Opens the list of saved positions.</summary>
    /// <param name="item_mId">the scroll that the teleport consumes; 0 for none</param>
    public void OpenTeleportUI(int item_mId)
    {
        if (!ZonePlayer.Instance.CanTeleport())
            return;
        var popup = UIManager.Open<PopupMemory>();
        if (popup != null)
            popup.useItem_mId = item_mId;
    }

    /// <summary>Asks whether to use the scroll, if the player can teleport now.</summary>
    public void UseZoneMoveScroll(Item item)
    {
        if (ZonePlayer.Instance.CanTeleport())
            Confirm(Localization.Format("UIItemPopUpUseItem", Localization.Get(item.itemData!.itemName)), item, OnUseItemResult);
    }

    /// <summary>Whether the player can teleport now. Does not use the stone.</summary>
    public bool UseRetreatStone(Item item) => ZonePlayer.Instance.CanTeleport();
    public void UseSkillInitItem(Item item) => UIManager.Open<WindowSkillManager>();

    /// <summary>Opens the skill window with the book's skill selected. Does not use the book.</summary>
    public void UseSkillBookItem(Item item)
    {
        if (SkillManager.instance.GetSkilBookSkill(item.itemId, out var errMsg) is not { } skill)
        {
            Toast.Show(errMsg);
            return;
        }
        WindowSkillManager.DefaultSelectSkillData = skill;
        UIManager.Open<WindowSkillManager>();
    }

    /// <summary>Requests to use one item, if its use type is Self.</summary>
    public void DoDefaultUseItem(Item item, int targetZID)
    {
        if (item.itemData!.IsUseItem())
            SendUseItem(item, targetZID, count: 1, is_auto_use: false);
    }

    public void OnUseItemResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            SendUseItem(obj as Item, target_zId: 0, count: 1, is_auto_use: false);
    }

    public void OnUseLenaResult(PopUpMessageBox.ePopupResult result, object? obj) => OnUseItemResult(result, obj);

    /// <summary>Opens packages after the player has selected how many.</summary>
    /// <param name="item">a copy of the stack, whose count is the selected number</param>
    public void OnDevideResult_Use(PopupItemDevide.ePopupResult result, Item item)
    {
        if (result != PopupItemDevide.ePopupResult.Ok)
            return;
        PopupItemDevide.SetWindowOpenLock(); // blocks other packages until the next reply to an item use, or for a few seconds
        SendUseItem(item, target_zId: 0, item.count, is_auto_use: false);
    }

    /// <summary>Uses a blessing. The player must confirm if it extends or replaces an active blessing.</summary>
    void UseBlessing(Item item, StatusEffect effect, bool is_auto_use)
    {
        if (!item.IsCoolTimeEndForUI())
        {
            Toast.Say("Uiconsumablesfaile");
            return;
        }
        if (ZonePlayer.OwnRules?.GetStatusEffectBestLena() is not { } running)
        {
            SendUseItem(item, target_zId: 0, count: 1, is_auto_use);
            return;
        }
        // Reads the active blessing's level, which is 1 higher than the level that players see.
        var level = running.GetCategoryLevel();
        var secondsLeft = running.absoluteTime - Clock.RealTime;
        var addedSeconds = effect.duration * 0.001;
        var maxSeconds = Constants.lenaBlessMaxStack;
        if (effect.level < level)
            Toast.Say("UIVitalityBonusErrorLevelLack");
        else if (effect.level > level)
            Confirm(Localization.Format("UI_LenasBlessing_Use_Popup2", level - 1, effect.level - 1), item, OnUseLenaResult);
        else if (secondsLeft + addedSeconds > maxSeconds)
            Toast.Say("UIVitalityBonusErrorChargeOff1");
        else
            Confirm(Localization.Format("UI_LenasBlessing_Use_Popup1", level - 1), item, OnUseLenaResult);
    }

    /// <summary>Whether a stronger effect of the same category is active.</summary>
    static bool HasStrongerThan(StatusEffect effect) =>
        ZonePlayer.OwnRules?.MakeCharStatusEffectList()
            .Exists(running => running.GetCategoryId() == effect.category && running.GetCategoryLevel() > effect.level) == true;

    static void Confirm(string? question, Item item, PopUpMessageBox.ResultDelegate onResult) =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), question, PopUpMessageBox.ePopupType.OkCancel, onResult, obj: item);

    static void AskFirst(string question, string yes, string no, Action use) =>
        ConfirmDialog.Ask("", Localization.Get(question), use, yes, no);
}
