using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Each check gives what stands in the way, or nothing. A grey button runs its action too, which then says so.</summary>
public partial class WindowSkillManager
{
    static string? Death => ZonePlayer.OwnCharacter!.GetCharacterAi().IsDead() ? Localization.Get("UIsystemMsgImpossibilityAction") : null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || ZonePlayer.OwnCharacter == null)
            return;
        switch (key)
        {
            case "btn_get" or "btn_get_disable": Unless(WhyNotGet(), OnBtnSkillGain); break;
            case "btn_levelup" or "btn_levelup_disable": Unless(WhyNotLevelUp(), OnBtnSkillGain); break;
            case "btn_equip" or "btn_equip_disable": Unless(WhyNotEquip(), static () => ZonePacketHandler.SendSkillEquip(Selected!.skillSlot, Selected.id)); break;
            case "btn_init" or "btn_init_disable": Unless(WhyNotReset(), static () => UIManager.Instance.ShowUI(UIName.POPUP_SKILL_INIT)); break;
        }
    }

    static void Unless(string? refusal, Action action)
    {
        if (refusal is null)
            action();
        else
            Toast.Show(refusal);
    }

    void RefreshBtnState()
    {
        var isNew = Selected is not null && !IsLearned;
        ShowTwins("btn_get", isNew, WhyNotGet());
        ShowTwins("btn_levelup", !isNew, WhyNotLevelUp());
        ShowTwins("btn_equip", !isNew && Selected?.skillSlot != eSkillSlot.Passive, WhyNotEquip());
        ShowTwins("btn_init", true, WhyNotReset());
    }

    void ShowTwins(string key, bool isShown, string? refusal)
    {
        SetVisible(key, isShown && refusal is null);
        SetVisible(key + "_disable", isShown && refusal is not null);
    }

    static string? WhyNotGet() => Selected is null ? Localization.Get("UISkill_SelectSkill") : IsLearned ? Localization.Get("UISkill_AlreadyRegisterSkill") : WhyNotGain();
    static string? WhyNotLevelUp() => Death ?? (IsLearned ? WhyNotGain() : Localization.Get("UISkill_NoRegisterSkill"));

    static string? WhyNotGain() =>
        Skills.IsCanSkillGain(Selected!.id, NextLevel, null, out var errType, out _, out var price) ? null : SkillManager.GetErrMsg(errType, NextLevel, price);

    static string? WhyNotEquip() => Death ?? Localization.Get(
        !IsLearned ? "UISkillUnlearnedskill"
        : Selected!.skillSlot == eSkillSlot.Passive ? "UISkill_PassiveSkillCondition"
        : !ZonePlayer.Instance.CanChangeSkillSlot() ? "UISkillMsgSkillUnderUse"
        : Skills.IsEquipedSkill(Selected.id) ? "UISkillAlreadyMounting" : null);

    string? WhyNotReset() =>
        !Skills.IsCanSkillInit() ? Localization.Get("UISkill_NoResetSkill")
        : Stones > 0 ? null
        : skillInitStoneData is null ? Localization.Get("UIItemMsgNoResetItem") : Localization.Format("UISkill_NoResetSkill2", Localization.Get(skillInitStoneData.itemName));

    /// <summary>The answer counts for the skill that was asked about, whatever is selected by then.</summary>
    static void OnBtnSkillGain()
    {
        var (skillId, skillLevel) = (Selected!.id, NextLevel);
        var price = Skills.GetRequireSP(skillId, skillLevel, out var skillUnlockType, out _, out _);
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), SkillManager.GetLevelUpMessage(skillUnlockType, skillLevel, price), PopUpMessageBox.ePopupType.OkCancel, (result, _) =>
        {
            if (result == PopUpMessageBox.ePopupResult.Ok)
                OnSkillGainResult(skillId, skillLevel, skillUnlockType);
        });
    }

    static void OnSkillGainResult(int skillId, short skillLevel, eSkillUnlockType skillUnlockType)
    {
        if (skillUnlockType == eSkillUnlockType.SP)
            ZonePacketHandler.SendSkillGain(skillId, skillLevel, eSkillGainType.SP, 0);
        if (skillUnlockType != eSkillUnlockType.Item)
            return;
        var book = ItemUtil.GetItemsByItemType(eItemType.skillBook, eInventoryType.Backpack)
            .Find(item => DataManager.Instance.loaderSkillGroup.GetSkillGroupByItemId(item.itemId) is { } taught && (taught.skillId, taught.skillLv) == (skillId, skillLevel));
        if (book is null)
            Toast.Say("UISkill_NeedSkillBook");
        else
            ZonePacketHandler.SendItemUse(book.mId, 0, 1, false);
    }
}
