/*
 * Turns clicks on the skill window's buttons into requests to the server, once the action is found
 * to be allowed. Each action has an IsCan method that yields a message if something prevents it:
 * RefreshBtnState uses the result to show the enabled or disabled button, and the click handler
 * checks again, then acts or shows the message. Learning and raising share one path, from
 * OnBtnSkillGain through the confirmation dialog to OnSkillGainResult. The methods work on the
 * current selection, and SkillManager changes the learned skills only when the server answers.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// The buttons to learn, raise, equip and reset skills.
public partial class WindowSkillManager
{
    /// <summary>
    /// Needs an own character. OnUIEvent returns early without one, before any button method runs.
    /// </summary>
    static string? MessageIfDead => ZonePlayer.OwnCharacter!.GetCharacterAi().IsDead() ? Localization.Get("UIsystemMsgImpossibilityAction") : null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        if (type != UIEventType.Click)
            return;
        // Calls the button's method even if the button is disabled. The method then shows the reason.
        switch (key)
        {
            case "btn_get" or "btn_get_disable": OnBtnGet(); break;
            case "btn_levelup" or "btn_levelup_disable": OnBtnLevelUp(); break;
            case "btn_equip" or "btn_equip_disable": OnBtnEquip(); break;
            case "btn_init" or "btn_init_disable": OnBtnSkillInit(); break;
        }
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so message is already set when it is passed as
    /// the second one.
    /// </summary>
    void OnBtnLevelUp() => RunOrNotify(IsCanLevelUp(out var message), message, OnBtnSkillGain);
    void OnBtnGet() => RunOrNotify(IsCanGet(out var message), message, OnBtnSkillGain);
    static void OnBtnEquip() => RunOrNotify(IsCanEquip(out var message), message, static () => ZonePacketHandler.SendSkillEquip(Selected!.skillSlot, Selected.id));
    void OnBtnSkillInit() => RunOrNotify(IsCanSkillInit(out var message), message, static () => UIManager.Open<PopupSkillInit>());

    /// <summary>
    /// A refusal without a message does nothing, such as a click on level-up while no skill is
    /// selected.
    /// </summary>
    static void RunOrNotify(bool isAllowed, string? message, Action action)
    {
        if (isAllowed)
            action();
        else if (message is not null)
            Toast.Show(message);
    }

    void RefreshBtnState()
    {
        // Without a selected card isNew is false, so the get button is hidden and the level-up
        // button takes its place.
        var isNew = SelectedSkillCard != null && !IsLearned;
        ShowButton("btn_get", isNew, IsCanGet(out _));
        ShowButton("btn_levelup", !isNew, IsCanLevelUp(out _));
        // With no selection, null differs from Passive, so the button is shown, but disabled.
        ShowButton("btn_equip", !isNew && Selected?.skillSlot != eSkillSlot.Passive, IsCanEquip(out _));
        ShowButton("btn_init", isShown: true, IsCanSkillInit(out _));
    }

    /// <summary>Shows the button, or its disabled copy (<paramref name="key"/> + "_disable") if <paramref name="isAllowed"/> is false.</summary>
    void ShowButton(string key, bool isShown, bool isAllowed)
    {
        SetVisible(key, isShown && isAllowed);
        SetVisible(key + "_disable", isShown && !isAllowed);
    }

    /// <summary>
    /// Tests the selection first, because WhyNotLearnNextLevel needs a skill in Selected.
    /// </summary>
    bool IsCanGet(out string? message)
    {
        if (SelectedSkillCard == null)
            message = Localization.Get("UISkill_SelectSkill");
        else if (IsLearned)
            message = Localization.Get("UISkill_AlreadyRegisterSkill");
        else
            message = Selected is null ? Localization.Get("UISkill_NoSkillData") : WhyNotLearnNextLevel();
        return message is null;
    }

    static bool IsCanLevelUp(out string? message)
    {
        message = null;
        if (Selected is null)
            return false;
        message = MessageIfDead ?? (IsLearned ? WhyNotLearnNextLevel() : Localization.Get("UISkill_NoRegisterSkill"));
        return message is null;
    }

    static bool IsCanEquip(out string? message)
    {
        message = null;
        if (Selected is null)
            return false;
        // The message is null if the skill can be equipped.
        message = MessageIfDead ?? Localization.Get(TextKeyWhyNotEquip(Selected));
        return message is null;
    }

    /// <summary>
    /// Returns the key for the first reason that applies, or null if the skill can be equipped.
    /// </summary>
    static string? TextKeyWhyNotEquip(SkillSequence row)
    {
        var isLearned = Skills.IsHaveSkill_BySkillId(row.id);
        if (!isLearned)
            return "UISkillUnlearnedskill";
        if (row.skillSlot == eSkillSlot.Passive)
            return "UISkill_PassiveSkillCondition";
        if (!ZonePlayer.Instance.CanChangeSkillSlot())
            return "UISkillMsgSkillUnderUse";
        return Skills.IsEquipedSkill(row.id) ? "UISkillAlreadyMounting" : null;
    }

    bool IsCanSkillInit(out string? message)
    {
        // Checks whether the character has spent no skill points, because the server then rejects a reset.
        var hasAllPoints = AccountInfo.Instance.GetCurrentCharaceter() is { } own && own.sp == own.totalSP;
        // A character with 12 of 12 points has nothing to reset. Without a character hasAllPoints
        // is false, but Skills.IsCanSkillInit then returns false, so the result is the same. The
        // stones are checked last, so they are only asked for if a reset would remove something.
        if (hasAllPoints || !Skills.IsCanSkillInit())
            message = Localization.Get("UISkill_NoResetSkill");
        else
            message = Stones > 0 ? null : MissingStoneText();
        return message is null;
    }

    string? MissingStoneText() => skillInitStoneData is null
        ? Localization.Get("UIItemMsgNoResetItem")
        : Localization.Format("UISkill_NoResetSkill2", Localization.Get(skillInitStoneData.itemName));

    /// <summary>
    /// Requires a selected skill. The price is in skill points or is a book's item id, which
    /// GetErrMsg uses to name the missing book. GetErrMsg returns an empty text, not null, for an
    /// error type without a text, so callers still see a refusal.
    /// </summary>
    static string? WhyNotLearnNextLevel()
    {
        var canGain = Skills.IsCanSkillGain(Selected!.id, NextLevel, skills: null, out var errType, out _, out var price);
        return canGain ? null : SkillManager.GetErrMsg(errType, NextLevel, price);
    }

    /// <summary>Asks for confirmation, then learns or raises the skill that was selected when the button was clicked.</summary>
    void OnBtnSkillGain()
    {
        // Keeps the skill and level in locals, because the dialog's callback runs later, when the
        // selection may have changed.
        var row = Selected!;
        var skillLevel = NextLevel;
        var price = Skills.GetRequireSP(row.id, skillLevel, out var skillUnlockType, out _, out _);
        var text = $"[Lv.{skillLevel}] {Localization.Get(row.nameK)}\n" + SkillManager.GetLevelUpMessage(skillUnlockType, skillLevel, price);
        ConfirmDialog.Ask("UIConfirm", text, () => OnSkillGainResult(row.id, skillLevel, skillUnlockType));
    }

    /// <summary>Requests to learn the skill, or its next level, after the player has confirmed the price.</summary>
    void OnSkillGainResult(int skillId, short skillLevel, eSkillUnlockType skillUnlockType)
    {
        switch (skillUnlockType)
        {
            case eSkillUnlockType.SP:
                ZonePacketHandler.SendSkillGain(skillId, skillLevel, eSkillGainType.SP, item_mId: 0);
                break;
            // A skill from a book is requested by using one book, not with SendSkillGain. If the
            // backpack has no fitting book, the guard fails and the next case tells the player.
            case eSkillUnlockType.Item when FindBook(skillId, skillLevel) is { } book:
                ZonePacketHandler.SendItemUse(book.mId, targetzId: 0, useItemCount: 1, is_auto_use: false);
                break;
            case eSkillUnlockType.Item:
                Toast.Say("UISkill_NeedSkillBook");
                return;
            // Other unlock types send no request, and the card keeps its badge.
            default:
                return;
        }
        // Reached only after a request was sent. The selection may have changed while the dialog
        // was open, so the badge is deleted only if the card still shows this skill.
        if (SelectedSkillCard != null && SelectedSkillCard.skilldata?.id == skillId)
            UIBadgeManager.Instance.DeleteBadgeCard(SelectedSkillCard.GetBadgeTexture());
    }

    static Item? FindBook(int skillId, short skillLevel)
    {
        return ItemUtil.GetItemsByItemType(eItemType.skillBook, eInventoryType.Backpack).Find(Teaches);

        bool Teaches(Item book)
        {
            var taught = DataManager.Instance.loaderSkillGroup.GetSkillGroupByItemId(book.itemId);
            // The level must match exactly: a book for level 2 does not count when level 1 is to
            // be learned.
            return taught is not null && taught.skillId == skillId && taught.skillLv == skillLevel;
        }
    }
}
