/*
 * Lets the player pay gems to replace the skill of a myth weapon. OpenShop opens the window and
 * shows the portrait of the NPC, while OnEnableUI lists the weapons and selects one through
 * SetTargetItem. The start button passes ReasonNotToStart and a confirmation, then plays the
 * effect and sends the request. ShowResult ends the effect and shows old and new weapon, and
 * ReLoadItem selects the weapon again after a delay.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Replaces the skill of a myth weapon with a random one, for gems.</summary>
public class WindowSkillChange : UpgradeWindow
{
    /// <summary>
    /// Character whose portrait is shown when the NPC is not found in the zone.
    /// </summary>
    const int DefaultNpc = 180;
    const float EffectSeconds = 1.5f;

    /// <summary>
    /// The weapon in the slot, or null. SetTargetItem keeps it and selectedItem_mId in step.
    /// </summary>
    Item? mythItem;
    CardItem ItemCard = null!;

    protected override IEnumerable<string> Effects => ["eff_enchant", "eff_btn"];
    protected override bool MarksNewItems => true;

    static long Price => DataManager.Instance.GetConfigConstatant().mythSkillChangePrice;

    public static void OpenShop(int npczid)
    {
        // The window must be open before its portrait can be set. If it doesn't open, nothing
        // happens.
        if (UIManager.Open<WindowSkillChange>() is { } window)
            window.RefreshNPCInfo(npczid);
    }

    /// <summary>Selects a weapon, unless it is locked.</summary>
    public void SetTargetItem(Item? item)
    {
        // Null passes this test and clears the selection. A locked weapon fails it, so the earlier
        // selection stays.
        if (item?.IsLock() != true)
            mythItem = item;
        selectedItem_mId = mythItem?.mId ?? 0;
        RefreshItemSlots(); // redraws the candidates that the player still has
        RefreshItemInfo();
    }

    public void ShowResult(Item oldItem, Item resultItem)
    {
        HideEffect();
        PopupSkillChangeResult.EnchantShow(oldItem, resultItem);
        // Enables input and the back key again, and does nothing else despite the method's name.
        SetNoResult();
        RefreshSelectedItemSimpleInfo(mythItem);
    }

    /// <summary>
    /// Looks the weapon up again by id after the delay, so that the slot shows its current entry.
    /// If it is gone, the slot is emptied.
    /// </summary>
    public void ReLoadItem(int enchantedItem_mId) => After(ReloadDelay, () => SetTargetItem(FindHeld(enchantedItem_mId)));

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PrepareWindow("UI_SkillChange_MainTitle", eWebGuideType.MythSkillChange, isDeletedOnClose: false);
        // Sorts locked weapons last.
        SetItemDataList(row => row.IsMythGradeWeapon() && !row.IsDurationTimeSet(), weapon => weapon.itemLock);
        SetTargetItem(mythItem);
        RefreshSelectedItemSimpleInfo(mythItem);
    }

    protected override void ClearSlots() => mythItem = null;

    protected override void OnInit()
    {
        base.OnInit();
        ItemCard = MakeSlot("obj_itemcard", () => SetTargetItem(null));
    }

    protected override void OnClick(string key)
    {
        if (key == "btn_probabilityinfo")
        {
            ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.MythSkillChange);
        }
        else if (key == "btn_enchant" && Passes(ReasonNotToStart()) && mythItem is not null)
        {
            // Kept before the dialog, so that a later selection can't change which weapon is sent.
            var weapon = mythItem.mId;
            ConfirmDialog.Ask("UI_SkillChange_Popup_Title", Localization.Format("UI_SkillChange_PopUp_Desc", Price),
                () => PlayThenSend(EffectSeconds, () => ZonePacketHandler.SendMythEnchant(weapon), "eff_enchant", "eff_btn"),
                "UI_SkillChange_PopUp_Confirm_Btn", "UI_SkillChange_PopUp_Cancel_Btn");
        }
    }

    protected override string? ReasonNotToSelect(Item item) => item.IsLock() ? Localization.Get("UI_SkillChange_Msg_LockItemNotice") : null;

    protected override void OnSelectItemCard(Item item)
    {
        // A click on the selected weapon deselects it. The simple info below still shows the
        // clicked weapon, even if it is locked and was not selected.
        SetTargetItem(item.mId == mythItem?.mId ? null : item);
        RefreshSelectedItemSimpleInfo(item);
    }

    string? ReasonNotToStart()
    {
        // Returns an empty reason if no weapon is selected, so that no message is shown.
        if (mythItem is null)
            return "";
        // The price is checked before the lock. Gems equal to the price are enough.
        return Wallet.Cash < Price ? Localization.Get("UIItemRestoreNotEnoughDia") : ReasonNotToSelect(mythItem);
    }

    void RefreshItemInfo()
    {
        var group = mythItem?.itemData?.itemSkill ?? 0;
        var skill = mythItem?.mythOpt;
        var icon = skill is null ? null : ItemUtil.GetMythSkillIconPath(mythItem!.itemData!, skill);
        ShowInSlot(ItemCard, mythItem);
        SetLabel("lbl_itemName", ItemUtil.GetItemName(mythItem));
        SetLabel("lbl_skillName", ItemUtil.GetMythGradeItemTooltipMain(group, skill, skipLineBreak: true));
        SetLabel("lbl_skillDesc", ItemUtil.GetMythGradeItemTooltipSub(group, skill).TrimStart('\n'));
        SetVisible("lbl_notifyNotSelect", mythItem is null);
        SetVisible("tex_skillIcon", !string.IsNullOrEmpty(icon));
        // The texture is set only if there is a path. Otherwise the icon is merely hidden.
        if (!string.IsNullOrEmpty(icon))
            SetTexture("tex_skillIcon", icon);
        SetCostInfo();
        UIUtil.SetButtonVisualState(GetUIEventObjectMust<Button>("btn_enchant"), ReasonNotToStart() is null);
    }

    /// <summary>
    /// Groups the digits in the same way for each system language, so 12500 becomes "12,500".
    /// </summary>
    void SetCostInfo() => SetLabel("lbl_enchantcost", mythItem is null ? "-" : Price.ToString("#,#", CultureInfo.InvariantCulture));

    void RefreshNPCInfo(int npczid)
    {
        var npc = ZoneManager.Instance.FindCharacterByZid(npczid);
        // Goes from the zone id to the character id, which is the key of the portrait table. If
        // the table, the entry or its path is missing, the portrait is left as it is.
        var characterId = npc != null ? npc.charInfo!.characterId : DefaultNpc;
        var portrait = DataManager.Instance.loaderCharBaseStat._npcSpineInfoDic?.GetValueOrDefault(characterId);
        if (portrait?.spinePath is { Length: > 0 } path)
            SetSpine("tex_npc", path, isExtensionExceptedPath: true);
    }
}
