/*
 * Validates the item tables after they are loaded. Check passes each item to CheckItem, together
 * with one dictionary that exposes enchant levels claimed twice, and then tests the stat types of
 * the race effects. Problems go to AddErrorMessage and do not stop the run, so one pass can report
 * several for the same item. A table that is null is skipped.
 */
namespace VYRShareLib;

public partial class LoaderItem
{
    const int MinAutoUseDelay = 1000; // milliseconds

    public override void Check()
    {
        base.Check();
        // Shared by the whole loop, because a duplicate level can only be seen across rows.
        var itemByEnchantLevel = new Dictionary<(int Group, int Level), int>();
        foreach (var row in _itemDataDict?.Values ?? Enumerable.Empty<ItemData>())
            CheckItem(row, itemByEnchantLevel);
        foreach (var row in _raceEffectGroupDict?.Values.SelectMany(group => group) ?? [])
        {
            if (row.statType is < eStat.RaceDmgDefault or > eStat.RaceDefHalfBeast)
                AddErrorMessage("RaceEffectGroup.json", $"id ({row.Id})    : raceEffectGroup.raceType out of range  {row.statType}");
        }
    }

    /// <summary>Whether the group's weights allow a draw. Adds them up from the rows, because the roulettes are not in table files.</summary>
    bool CanDrawMythSkill(int group) =>
        _mythItemSkillGroupDataDic?.Values.Where(row => row.id == group).Sum(row => (long)row.Rate) is > 0 and <= RollRange;

    /// <summary>
    /// For myth items itemSkill is a group whose weights must add up to 1 through RollRange:
    /// 600,000 + 500,000 is reported, because it exceeds 1,000,000.
    /// </summary>
    bool HasSkill(ItemData row) => row.IsMythGrade() ? CanDrawMythSkill(row.itemSkill) : GetSkillUnitData_inner(row.itemSkill) != null;

    void CheckItem(ItemData row, Dictionary<(int Group, int Level), int> itemByEnchantLevel)
    {
        if (row.itemSkill != 0 && !HasSkill(row))
            Report($"id ({row.itemId})    : Can not find itemSkill {row.itemSkill}");
        if (row.stackType != eItemStackType.NotStackable && row.maxStack == 0)
            Report($"id ({row.itemId})    : isStackable is ture, but maxStack is 0");
        if (row.stackType == eItemStackType.NotStackable && row.maxStack != 0)
            Report($"id ({row.itemId})    : isStackable is false, but maxStack is not 0");
        // Only logged as a warning; it is not added to the error messages.
        if (row.battleStat is { } battle && battle.dmgMax < battle.dmgMin)
            VYRLog.Warn($"ItemData Error itemId[{row.itemId}] dmgMin({battle.dmgMin}) dmgMax({battle.dmgMax})");
        if (row.isEnchantable && !row.IsCostume() && row.enchantRateGroup == 0)
            Report($"id ({row.itemId})    :  isEnchantable = {row.isEnchantable} enchantRateGroup = {row.enchantRateGroup}");
        if (!row.IsRaceDmgBullet() && row.IsQuickSlotAutoUse() && row.useDelay < MinAutoUseDelay)
            Report($"id ({row.itemId})    :  IsQuickSlotAutoUse = {row.isAutoUse} useDelay = {row.useDelay}");
        if (row.enchantGroup > 0)
        {
            var level = (row.enchantGroup, row.enchantNum);
            // The first item keeps the level, so the message can name both items.
            if (!itemByEnchantLevel.TryAdd(level, row.itemId))
                Report($"itemId ({row.itemId}, {itemByEnchantLevel[level]}) is same enchantGroup({row.enchantGroup}) and enchantNum({row.enchantNum})");
        }

        void Report(string message) => AddErrorMessage("ItemData.json", message);
    }
}
