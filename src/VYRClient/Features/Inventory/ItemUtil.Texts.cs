using Engine;
using VYRShareLib;

namespace VYRClient;

// Returns names and descriptions of items as text with markup.
public static partial class ItemUtil
{
    const int CertainChance = 100;

    public static string GetItemName(int itemId) => GetItemName(DataManager.Instance.GetItemData(itemId));

    public static string GetItemName(Item? item)
    {
        if (item is null)
            return "";
        var wasReforged = item.reforgeId1 != 0;
        return GetItemName(item.GetItemData(), wasReforged ? item.reforgeEnchant : -1);
    }

    /// <summary>Returns the coloured name. The text can begin or end with a space.</summary>
    /// <param name="reforgeEnchant">reforge level to show after the name; below 0 for an item that was never reforged</param>
    public static string GetItemName(ItemData? itemdata, int reforgeEnchant = -1)
    {
        if (itemdata is null)
            return "";
        var enchant = itemdata.enchantNum > 0 ? $"{UIName.itemEnchantColor}+{itemdata.enchantNum}[-]" : "";
        var reforge = reforgeEnchant >= 0 ? $"{UIName.itemReforgeEnchantcolor}[{reforgeEnchant}][-]" : "";
        var name = InGradeColor(itemdata, Localization.Get(itemdata.itemName));
        if (itemdata.IsShard())
            return $"{enchant} {name}";
        return itemdata.IsEquip() ? $"{enchant} {name} {reforge}" : name;
    }

    /// <summary>Replaces square brackets, because a name could otherwise open or close a markup tag.</summary>
    public static string WithoutTags(string? name) => (name ?? "").Replace('[', '{').Replace(']', '}');

    /// <param name="item">the item whose reforge options and skill are described; null to describe only the table row</param>
    public static string GetItemDesc(ItemData? itemdata, Item? item, bool isShowGrade, bool isShowStat, bool isShowItemDesc, bool isShowItemSkill, bool isShowReforge)
    {
        if (itemdata is null)
            return "";
        var text = isShowGrade ? GetRankString(itemdata.itemRank) : "";
        if (isShowStat)
            text = Joined(text, "\n", GetStatInfoString(itemdata));
        if (isShowReforge)
            text = Joined(text, "\n\n", GetReforgeString(item));
        if (isShowItemSkill && item?.GetItemData() is { itemSkill: > 0 } own)
            text = Joined(text, "\n\n", own.IsMythGradeWeapon() ? GetMythGradeItemTooltip(item.mythOpt) : GetSkillInfoString(itemdata));
        return isShowItemDesc ? Joined(text, "\n\n", GetItemDesc(itemdata)) : text;
    }

    public static string GetItemDesc(ItemData? itemdata) => itemdata is null ? "" : $"{UIName.itemDescColor}{Localization.Get(itemdata.description)}[-]";

    /// <summary>Returns the word "Grade" and the name of the grade, in its colour.</summary>
    public static string GetRankString(int itemRank) => $"{Localization.Get("UIEvent_AttendanceRewardTooltip1")} {GetGradeInColor(itemRank)}";
    public static string GetGradeInColor(int itemRank) =>
        $"{GetItemGradeColorToHex((eItemGrade)itemRank, includeBorder: true)}{GetItemGradeToString((eItemGrade)itemRank)}[-]";

    /// <summary>Returns a warning if an item needs a higher level; otherwise empty.</summary>
    public static string GetLevelWarning(ItemData row) => InventoryManager.IsForHigherLevels(row)
        ? $"{UIName.itemInfoStatColorMinus}{Localization.Format("UIItemNotEnoughLevel", row.itemLevel)}[-]"
        : "";

    /// <summary>Returns a warning with an item's classes if the player's class can't equip it; otherwise empty.</summary>
    public static string GetClassWarning(ItemData row)
    {
        if (!row.IsEquip() || row.SuitsClass(InventoryManager.OwnEquipClass))
            return "";
        var classes = CharacterUtil.GetCharacterClassToStringByEquipClassType((eEquipClassType)row.equipClassType);
        return $"{UIName.itemInfoStatColorMinus}{Localization.Format("UIItemForClass", classes)}[-]";
    }

    public static string GetStatInfoString(ItemData? itemdata) =>
        string.Join('\n',
            InventoryManager.GetStatusUIDataList(itemdata?.GetStat(), stat2: null, itemdata?.ItemCategory ?? 0).Select(static row => GetStatLine(row, row.value1)));

    /// <summary>Returns a stat's name and value, coloured as a gain or a loss.</summary>
    public static string GetStatLine(InventoryManager.stStatusUIData row, int value)
    {
        var color = value < 1 ? UIName.itemInfoStatColorMinus : UIName.itemInfoStatColorPlus;
        return $"{row.statusName} {color}{CharacterUtil.GetStatValue(row.statType, value)}[-]";
    }

    public static string GetReforgeString(Item? item)
    {
        if (item is null || item.reforgeId1 == 0 || item.GetItemData()?.IsReforgeable() != true)
            return "";
        var options = item.GetReforgeList().Where(id => id != 0).Select(DataManager.Instance.GetReforgeGroupData).OfType<ReforgeGroupData>().Select(row =>
            $"{CharacterUtil.GetStatName((eStat)row.statId)} {CharacterUtil.GetStatValue((eStat)row.statId, row.value + item.reforgeEnchant * row.enchantValue)}");
        var lines = options.Prepend(Localization.Format("UIreforgereDetailStat", item.reforgeEnchant));
        return string.Join('\n', lines.Select(line => $"{UIName.itemReforgeEnchantcolor}{line}[-]"));
    }

    public static string GetSkillInfoString(ItemData? itemdata)
    {
        var desc = itemdata is null ? "" : SkillManager.GetSkillUnitDesc(itemdata.itemSkill);
        return desc.Length > 0 ? $"{UIName.itemSkillLabelColor}{desc}[-]" : "";
    }

    public static string GetItemKindToString(ItemData itemdata) => Localization.Get(KindKey(itemdata)) ?? "";

    static string? KindKey(ItemData itemdata)
    {
        if (itemdata.IsWeapon())
            return "UIWeapon";
        if (itemdata.IsArmor())
            return "UIArmor";
        if (itemdata.IsAccessory())
            return "UIAccessary";
        if (itemdata.IsConsumeItem())
            return "UI_Inven_UseList";
        return itemdata.IsCostume() ? "UICostume" : null;
    }

    /// <summary>Returns the title "Random skill" if a myth weapon has no skill yet; otherwise empty.</summary>
    public static string GetMythGradeItemTooltip(ItemMythOpt? opt) => opt is null ? Localization.Get("UI_RandomSkill_Title")! : "";

    /// <summary>Returns the name of a myth weapon's skill; empty if the weapon has no skill yet.</summary>
    /// <param name="groupId">not used</param>
    /// <param name="skipLineBreak">whether to omit the leading line break</param>
    public static string GetMythGradeItemTooltipMain(int groupId, ItemMythOpt? opt, bool skipLineBreak = false)
    {
        if (opt is null || DataManager.Instance.GetSkillUnitData(opt.skillId1) is not { } unit)
            return "";
        var chance = unit.funcParam;
        var triggeredUnitId = unit.funcParam2;
        var effect = triggeredUnitId == 0 ? null : DataManager.Instance.GetSkillUnitData(triggeredUnitId)?.statusEffect;
        var text = Localization.Format(chance == CertainChance ? "UI_MythItemSkill_Name" : "UI_ItemSkill_Name", Localization.Get(effect?.desc), chance);
        return skipLineBreak ? text : "\n" + text;
    }

    /// <summary>Returns the description of a myth weapon's skill; empty if the weapon has no skill yet.</summary>
    public static string GetMythGradeItemTooltipSub(int groupId, ItemMythOpt? opt)
    {
        if (opt is null)
            return "";
        var key = DataManager.Instance.loaderItem.GetMythItemSkillDataBySkillId(groupId, opt.skillId1)?.MythSkillDesc;
        return string.IsNullOrEmpty(key) ? "" : "\n" + Localization.Format(key, opt.skillValue1);
    }

    /// <summary>Returns the icon path of a myth weapon's skill: a question mark without a skill, null without a table row.</summary>
    public static string? GetMythSkillIconPath(ItemData row, ItemMythOpt? opt) => opt is { skillId1: > 0 }
        ? DataManager.Instance.loaderItem.GetMythItemSkillDataBySkillId(row.itemSkill, opt.skillId1)?.IconPath
        : ResourceManager.AppendFormat(UIName.PATH_SKILL, "txt_Skill_guide"); // a question mark

    /// <summary>Joins two texts. Omits the separator if one of them is empty.</summary>
    public static string Joined(string text, string separator, string more) => text.Length == 0 || more.Length == 0 ? text + more : text + separator + more;
}
