/*
 * Fills the detail pane of the skill window: name, icon, levels, price and stats of the selected
 * skill. OnInit calls InitDetails, which must run before any refresh because uiStat is null until
 * then. After each selection, SelectDefaultSkill calls RefreshSelectedSkillInfo, which works out
 * the next level and hands over to RefreshPrice and RefreshStatInfo. The selection itself is the
 * static DefaultSelectSkillData, read through Selected, so a new selection shows here only after
 * another refresh.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowSkillManager
{
    UIStat uiStat = null!;
    /// <summary>
    /// Looked up by SetSkillInitStone during InitDetails; stays null if the item table has no item
    /// of this type.
    /// </summary>
    ItemData? skillInitStoneData;

    static SkillSequence? Selected => DefaultSelectSkillData;
    /// <summary>
    /// True for a skill learned at any level, because only the id is compared, not the level of the
    /// selected row.
    /// </summary>
    static bool IsLearned => Selected is not null && Skills.IsHaveSkill_BySkillId(Selected.id);

    /// <summary>The level that the selected skill would have after it is learned or raised.</summary>
    static short NextLevel => (short)(Selected!.lv + (IsLearned ? 1 : 0));

    /// <summary>
    /// Counts by item type, so different items of the type skillInit add up.
    /// </summary>
    static long Stones => InventoryManager.instance.GetItemHaveCount_byItemType(eItemType.skillInit);

    void InitDetails()
    {
        var grid = GetUIEventObjectMust<Grid>("obj_grid_stat");
        uiStat = grid.Object.AddComponent<UIStat>();
        uiStat.cardStatType = eCardStatType.SKILL_STAT;
        uiStat.uiGrid = grid;
        uiStat.uiScroll = GetUIEventObject<ScrollView>("obj_scroll_stat");
        SetSkillInitStone(); // shows the item that resets the skills
    }

    void SetSkillInitStone()
    {
        skillInitStoneData = DataManager.Instance.loaderItem?.GetItemData_ByItemType(eItemType.skillInit).FirstOrDefault();
        if (skillInitStoneData is not null)
            SetTexture("tex_skillInitStoneIcon", ItemUtil.GetIconPath(skillInitStoneData));
    }

    void RefreshSelectedSkillInfo()
    {
        SetLabel("lbl_mySp", $"{AccountInfo.Instance.GetCurrentCharaceter()?.sp ?? 0}p");
        SetLabel("lbl_skillInitItem_Name", Localization.Get(skillInitStoneData?.itemName));
        SetLabel("lbl_need_initstone_count", "1");
        SetLabel("lbl_have_initstone_count", $"{Stones}");
        // The labels above do not depend on a selection. Without one, only the stat lists are
        // cleared, and the other widgets keep their last content.
        if (Selected is not { } row)
        {
            RefreshStatInfo(now: null, next: null);
            return;
        }
        // Gets the skill's next level. If the skill has none, GetRequireLevel returns 0 and next is null.
        var next = Skills.GetRequireLevel(row.id, NextLevel) == 0 ? null : DataManager.Instance.GetSkillData(row.id, NextLevel);
        SetTexture("tex_skillIcon", string.Format(UIName.PATH_SKILL, row.icon));
        SetLabel("lbl_skillName", $"[Lv.{row.lv}] {Localization.Get(row.nameK)}");
        SetLabel("lbl_skillDesc", Localization.Get(row.desc));
        SetLabel("lbl_skillLevel_before", $"LV.{row.lv}");
        // A learned skill at level 3 shows LV.3, the arrow and LV.4. An unlearned one at level 1
        // has NextLevel 1, so the left side is hidden and the right side shows LV.1 without an
        // arrow.
        SetVisible("obj_info_before", IsLearned);
        SetVisible("lbl_notGainMsg", !IsLearned);
        SetVisible("spr_arrowNext", IsLearned && next is not null);
        SetVisible("lbl_notNextMsg", next is null);
        SetVisible("obj_info_after", next is not null);
        SetVisible("obj_need", next is not null);
        SetLabel("lbl_skillLevel_after", next is null ? "" : $"LV.{next.lv}");
        SetLabel("lbl_requireLevel_after", next is null ? "" : RequiredLevelText(next));
        SetLabel("lbl_requireLevel_a", $"{Skills.GetRequireLevel(row.id, skillLevel: 1)}Lv");
        SetVisible("obj_lock1", !IsLearned);
        SetVisible("spr_equip", Skills.IsEquipedSkill(row.id));
        RefreshPrice(row);
        // An unlearned skill has no current stats, so null leaves that side empty.
        RefreshStatInfo(IsLearned ? row : null, next);
    }

    static string RequiredLevelText(SkillSequence row)
    {
        var level = Skills.GetRequireLevel(row.id, row.lv);
        // Without a character the comparison with null is false, so the text is not marked red.
        return UIUtil.RedIf(AccountInfo.Instance.GetCurrentCharaceter()?.level < level, $"Lv.{level}");
    }

    void RefreshPrice(SkillSequence row)
    {
        // If a book teaches the skill, the price is the book's item id.
        var price = Skills.GetRequireSP(row.id, NextLevel, out var kind, out _, out var rare);
        // Only an unlock by item makes the price an item id; for other kinds it is an amount of SP
        // and must not be looked up.
        var book = kind == eSkillUnlockType.Item ? DataManager.Instance.GetItemData(price) : null;
        SetVisible("obj_need_sp", kind != eSkillUnlockType.Item);
        SetVisible("obj_need_skillbook", kind == eSkillUnlockType.Item);
        var isRare = rare == 1;
        SetVisible("obj_hidden", isRare);
        SetLabel("lbl_needSp", UIUtil.RedIf(AccountInfo.Instance.GetCurrentCharaceter()?.sp < price, $"{price}"));
        SetLabel("lbl_needSkillbook", book is null ? "" : Localization.Format("UI_Skill_UpGrade_UpGrade_item", Localization.Get(book.itemName)));
        if (book is not null)
            SetTexture("tex_skillbookIcon", ItemUtil.GetIconPath(book));
    }

    void RefreshStatInfo(SkillSequence? now, SkillSequence? next)
    {
        // A null row becomes an empty text, which clears its side.
        uiStat.RefreshStatusInfo(GetSkillStat(now), GetSkillStat(next));
        uiStat.MakeGrid();
    }

    static string GetSkillStat(SkillSequence? row)
    {
        if (row is null)
            return "";
        // EffectsOf is an iterator: none of its code runs until string.Join reads the lines, after
        // the cooldown has been added as the last one.
        var lines = EffectsOf(row);
        // Skills without a cooldown get no such line. Others are rounded to one decimal, with ties
        // going to the even digit: 2.25 becomes 2.2.
        if (row.CoolTimeSec > 0)
            lines = lines.Append(Localization.Format("UISkillResueDelaySec", MathF.Round(row.CoolTimeSec, 1)));
        return string.Join('\n', lines);
    }

    /// <summary>Returns a line of text for each effect of a skill level.</summary>
    static IEnumerable<string> EffectsOf(SkillSequence row)
    {
        // GetWeaponState is true for extended weapons, which give some skills other effects.
        var isWeaponExtended = row.hasExtendSkillUnits && ZonePlayer.OwnCharacter!.Model is { } model && model.GetWeaponState();
        var units = row.GetUnits(isWeaponExtended);
        // Adds up all units of the skill, so units of 100 and 50 give a single line for 150. A sum
        // of 0 gives no line.
        var damage = units.Sum(static unit => unit.funcParam);
        var percent = units.Sum(static unit => unit.funcParam2);
        if (damage != 0)
            yield return $"{Localization.Get("UI_SkillSetting_Skillinfo_SkillDamage")} {CharacterUtil.GetStatValue(eStat.Dmg, damage)}";
        if (percent != 0)
            yield return $"{CharacterUtil.GetStatName(eStat.DmgPer)} {CharacterUtil.GetStatValue(eStat.DmgPer, percent)}";
        // OfType drops null texts, so units without a description add no line. Equal texts are not
        // merged.
        foreach (var text in units.Select(static unit => Localization.Get(unit.statusEffect?.effectOptionDesc)).OfType<string>())
            yield return text;
    }
}
