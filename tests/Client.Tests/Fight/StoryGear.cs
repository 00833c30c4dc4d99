using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Equips a hero with the rewards of the tutorial and of all story quests before a given one. Spends no points and buys nothing.</summary>
static class StoryGear
{
    /// <summary>Equips the rewards of the tutorial and of all story quests before <paramref name="questId"/>, in this order, because later ones are better.</summary>
    public static void Outfit(Player player, int questId)
    {
        var set = ServerTables.All.loaderProvideItem.GetProvideItem(player.Character.Info.characterId, eProvideItemType.TutorialComplete)!;
        var rewards = ServerTables.All.loaderQuestEpic.dataObject!.Where(row => row.questId < questId && row.HasReward)
            .SelectMany(row => Goods.Reward(player, row.rewardGroupId));
        int[] gifts = [set.weaponMain, set.weaponSub, set.helm, set.armor, set.cloak, set.gloves, set.boots,
            set.rings, set.necklace, .. rewards.Select(item => item.itemId)];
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
}
