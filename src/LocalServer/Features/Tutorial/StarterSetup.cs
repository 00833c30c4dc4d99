using VYRShareLib;

namespace LocalServer;

/// <summary>Places new characters in the tutorial, and gives them their equipment.</summary>
static class StarterSetup
{
    /// <summary>Places a new character in the tutorial's zone, with the tutorial's equipment.</summary>
    public static void SendToTutorial(Account account, SavedCharacter character)
    {
        var info = character.Info;
        var tutorial = (InstanceQuestData)ServerTables.All.GetQuestData(ServerTables.Constants.tutorialQuestId)!;
        var start = Place.AtSpawner(InstanceQuests.ZoneIdOf(tutorial));
        info.lastZoneId = start.ZoneId;
        info.lastPositionX = start.Position.X;
        info.lastPositionZ = start.Position.Z;
        character.Equipment = NewCharacter.Worn(account, ItemsOf(info.characterId, eProvideItemType.Tutorial));
    }

    /// <summary>Gives a new character its outfit once, fills empty equipment slots except the weapon's, and restores full HP.</summary>
    public static void GiveOutfit(Player player)
    {
        if (player.Character.HasOutfit)
            return;
        player.Character.HasOutfit = true;
        List<int> outfit = [.. ItemsOf(player.Character.Info.characterId, eProvideItemType.TutorialComplete)];
        Goods.Give(player, SC_ItemObtain.eObtainType.Tutorial, outfit.Select(itemId => ItemStacks.Of(itemId, 1)));
        // Equips the outfit except for the weapon, which the player equips in the tutorial.
        foreach (var item in player.Character.Backpack.FindAll(item => outfit.Contains(item.itemId) && !item.Row.IsWeapon()))
        {
            if (Gear.WornIn(player, item.Row.equipSlot) is null)
                Gear.Wear(player, item, item.Row.equipSlot);
        }
        // Restores full HP, because the equipment may have raised the maximum.
        if (player is { IsInZone: true, Actor.IsDead: false })
            player.Actor.Ai.SetCurrentHP(player.Actor.Record.maxHP);
    }

    static IEnumerable<int> ItemsOf(int characterId, eProvideItemType type)
    {
        if (ServerTables.All.loaderProvideItem.GetProvideItem(NewCharacter.OriginOf(characterId), type) is not { } set)
            return [];
        int[] items = [set.weaponMain, set.weaponSub, set.helm, set.armor, set.cloak, set.gloves, set.boots, set.rings, set.necklace, set.horse];
        return items.Where(itemId => itemId != 0);
    }
}
