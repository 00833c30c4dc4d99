using LocalServer;
using VYRShareLib;

namespace ClientTests.Fighting;

/// <summary>Duels with the story's bosses, at the story's level and with nothing but what it has given: no points spent, nothing bought, no step aside.</summary>
public sealed class StoryBossTests : FightTest
{
    const int LongestSeconds = 360, ThirstyPercent = 65;

    readonly Dictionary<int, double> _readyAt = [];

    public static MatrixTheoryData<int, int> Duels => new([1, 2, 3, 4], [10102, 10202, 10262, 10302]);

    [Theory]
    [MemberData(nameof(Duels))]
    public void Every_class_beats_the_boss_and_needs_potions_for_it(int characterId, int questId)
    {
        var quest = ServerTables.All.GetQuestData(questId)!;
        var hero = Fighter(characterId: characterId, level: (short)quest.requireLevel);
        Servers.Run(() => Outfit(hero.Player, questId));
        var (self, boss) = (hero.Actor, Spawn(hero, quest.completeId));
        var (potion, began) = (hero.Player.Character.Backpack.Where(item => item.Row.itemType == eItemType.HealingPotion).MaxBy(item => item.Row.etcValue)!, self.Zone.Now);
        var potions = potion.count;

        while (!self.IsDead && !boss.IsDead && self.Zone.Now < began + LongestSeconds)
        {
            if (self.Record.currentHP * 100L < self.Record.maxHP * ThirstyPercent)
                hero.Send(new CS_ItemUse { useItem_mId = potion.mId, useItemCount = 1 });
            Attack(hero, boss);
        }

        Assert.True(boss.IsDead && !self.IsDead, $"After {self.Zone.Now - began:N0} seconds the hero has {self.Record.currentHP} life and the boss {boss.Record.currentHP}");
        Assert.InRange(potions - potion.count, 1, 25);
    }

    /// <summary>Later gifts are better than earlier ones.</summary>
    static void Outfit(Player player, int questId)
    {
        var set = ServerTables.All.loaderProvideItem.GetProvideItem(player.Character.Info.characterId, eProvideItemType.TutorialComplete)!;
        var rewards = ServerTables.All.loaderQuestEpic.dataObject!.Where(row => row.questId < questId && row.HasReward).SelectMany(row => Goods.Reward(player, row.rewardGroupId));
        int[] gifts = [set.weaponMain, set.weaponSub, set.helm, set.armor, set.cloak, set.gloves, set.boots, set.rings, set.necklace, .. rewards.Select(item => item.itemId)];
        foreach (var row in gifts.Where(itemId => itemId != 0).Select(itemId => ServerTables.All.GetItemData(itemId)!))
        {
            if (row.itemType == eItemType.HealingPotion)
                Goods.Give(player, SC_ItemObtain.eObtainType.Quest, row.itemId, 30);
            if (!row.IsEquip())
                continue;
            Goods.Give(player, SC_ItemObtain.eObtainType.Quest, row.itemId, 1);
            Gear.Wear(player, player.Character.Backpack.Find(item => item.itemId == row.itemId)!, row.equipSlot);
        }
        player.Actor.Ai.SetCurrentHP(player.Actor.Record.maxHP);
    }

    /// <summary>A skill that is ready, or else a blow, to its end.</summary>
    void Attack(ScriptedClient hero, Actor boss)
    {
        var (self, character) = (hero.Actor, hero.Player.Character);
        if (character.SkillSlots.Values.Select(id => SkillBook.Find(character, id)!).FirstOrDefault(IsReady) is not { } skill)
        {
            hero.Send(Blow(hero, boss));
            Pass(self.Ai.AtkIntervalTimeF(eActionType.Attack1));
            return;
        }
        _readyAt[skill.id] = self.Zone.Now + skill.CoolTimeSec;
        foreach (var unit in skill.units)
        {
            hero.Send(Cast(hero, skill.id, skill.IsSelfCast ? self : boss));
            Pass(unit.EndTimeSec);
        }

        bool IsReady(SkillSequence known) => !known.IsMoveingSkill && self.Zone.Now >= _readyAt.GetValueOrDefault(known.id);
    }
}
