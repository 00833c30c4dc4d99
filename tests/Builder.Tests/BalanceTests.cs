/*
 * Simulates the fights of hunt quests from the shipped tables, without running a battle. For each
 * player class, the test walks through the hunt quests; Equip builds a character and its stats for
 * the quest's level, and Blow turns damage and defence into the loss of health per hit, in both
 * directions. The tables are reached through the DataManager singleton, so ShippedTables must live
 * as long as the test, and the collection keeps other users of the singleton from running at the
 * same time.
 */
using VYRShareLib;

namespace Builder.Tests;

/// <summary>A lone player can win every fight of the story in unenchanted gear of the quest's level.</summary>
[Collection(nameof(DataManager))]
public sealed class BalanceTests : IDisposable
{
    /// <summary>Maximum seconds to kill a boss without skills, which would halve the time. Other monsters must die in a sixth of it.</summary>
    const int LongestFight = 1200;

    /// <summary>
    /// Blows of average damage that the player's full health must at least absorb.
    /// </summary>
    const int FewestBlows = 12;

    readonly ShippedTables tables = new();

    public void Dispose() => tables.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Every_class_can_win_the_fights_of_the_story(int playerClass)
    {
        // Collects every failing quest, so that one run shows the whole list.
        var mistakes = new List<string>();
        foreach (var quest in DataManager.Instance.loaderQuestEpic.dataObject!.Where(quest => quest.questType == eQuestType.Hunt))
        {
            var (player, stat) = Equip(playerClass, quest.requireLevel);
            var target = DataManager.Instance.GetCharacterStatData(quest.completeId)!;
            var blow = Blow(player.SimulDmg(stat), target.Battle!.def);
            // The number of hits times the interval in milliseconds: 5000 health at 50 per blow
            // and 1200 ms make 120 seconds.
            var seconds = target.Battle.HPMax / blow * player.AtkIntervalTime(eActionType.Attack1) / 1000;
            var blows = player.SimulMaxHP(stat) / Blow((target.Battle.dmgMin + target.Battle.dmgMax) / 2, player.SimulDef(target.Base!.creatureType, stat));
            if (seconds > (target.IsBossMonster ? LongestFight : LongestFight / 6) || blows < FewestBlows)
                mistakes.Add($"{quest.questId}: {quest.completeId} falls after {seconds:N0} seconds and wins after {blows:N0} blows");
        }
        Assert.Empty(mistakes);
    }

    /// <summary>
    /// Defence has diminishing returns: 100 damage does 100 against 0 defence, 50 against 100 and
    /// 25 against 300.
    /// </summary>
    static double Blow(int damage, int defence) => damage * 100.0 / (100 + defence);

    static (CharacterAi, Stat) Equip(int playerClass, int level)
    {
        var items = DataManager.Instance.loaderItem;
        var player = new CharacterAi();
        player.Init(new Character { zId = 1, characterId = playerClass, level = (byte)level, characterState = eCharacterState.Alive }, isRespawn: false);
        var row = DataManager.Instance.GetCharacterStatData(playerClass)!;
        var stat = new Stat();
        stat.AddStat(DataManager.Instance.GetPCStatData((short)level, row.Base!.characterClass).GetStat());
        // Equips the best unenchanted gear for the level.
        var pieces = items._itemDataDict!.Values.Where(item => item.enchantNum == 0 && item.itemLevel <= level
            && (item.equipClassType & row.User!.equipClassType) != 0 && (item.IsWeapon() || item.IsArmor()));
        // Wears one item per slot, the one with the highest item level.
        foreach (var slot in pieces.GroupBy(item => item.equipSlot))
            stat.AddStat(items.GetItemStat(slot.MaxBy(item => item.itemLevel)!.itemId));
        return (player, stat);
    }
}
