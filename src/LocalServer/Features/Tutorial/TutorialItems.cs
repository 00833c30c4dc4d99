using VYRShareLib;

namespace LocalServer;

/// <summary>Gives a new quest's start items, and prepares the tutorials for equipment, pets and lost items.</summary>
static class TutorialItems
{
    const string EquipTutorial = "Tutorials/Equip", FreePetTutorial = "Tutorials/FreePet", BuyBackTutorial = "Tutorials/RestoreItem";
    const int LostCloak = 3051100;

    public static void Prepare(Player player, QuestData quest)
    {
        if (quest.startItemGroupID != 0)
        {
            var startItems = ItemStacks.Of(Goods.Reward(player, quest.startItemGroupID));
            Goods.Give(player, new SC_ItemObtain { obtainType = SC_ItemObtain.eObtainType.QuestStart }, startItems, mayOverflow: true);
        }
        if (quest.behaviour == EquipTutorial)
            StarterSetup.GiveOutfit(player);
        // Lets players buy the free pet box again, because the quest requires it.
        if (quest.behaviour == FreePetTutorial)
            player.Character.BoughtProducts.Remove(CashShop.TutorialProduct);
        if (quest.behaviour == BuyBackTutorial)
            LostItems.Add(player, LostCloak, count: 1);
    }
}
