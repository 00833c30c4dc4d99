using VYRShareLib;

namespace LocalServer;

/// <summary>Gives a player what a lesson of the story works with. Such a step cannot fail or be given up, so it begins once.</summary>
static class Lessons
{
    const string EquipLesson = "Tutorials/Equip", FreePetLesson = "Tutorials/FreePet", BuyBackLesson = "Tutorials/RestoreItem", Robber = "Rogue";
    const int LostCloak = 3051100;

    public static void Prepare(Player player, QuestData step)
    {
        if (step.startItemGroupID != 0)
            Goods.Give(player, new SC_ItemObtain { obtainType = SC_ItemObtain.eObtainType.QuestStart }, ItemStacks.Of(Goods.Reward(player, step.startItemGroupID)), mayOverflow: true);
        if (step.behaviour == EquipLesson)
            StarterSetup.GiveOutfit(player);
        // Whoever has found the free pet already gets another.
        if (step.behaviour == FreePetLesson)
            player.Character.BoughtProducts.Remove(CashShop.TutorialProduct);
        if (step.behaviour == BuyBackLesson)
            LoseCloak(player);
    }

    static void LoseCloak(Player player)
    {
        var cloak = new Item { mId = player.Account.NewItemId(), itemId = LostCloak, count = 1, slotType = (byte)eInventoryType.PKDropBag };
        cloak.expireDate = player.Server.Clock.LocalNow + LostItems.TimeToBuyBack;
        player.Character.LostItems.Add(cloak);
        Quests.Tell(player, new SC_ItemDrop { result = eCommonResult.CharacterDiedAndItemDrop, attackerName = Robber, dropItemList = [cloak] });
    }
}
