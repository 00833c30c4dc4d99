using VYRShareLib;

namespace LocalServer;

/// <summary>Where a character that a player has made begins, and the two sets of equipment that it is given.</summary>
static class StarterSetup
{
    /// <summary>In the tutorial's zone, wearing the tutorial's set. Whoever stops there or dies goes on there.</summary>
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

    /// <summary>
    /// At the end of the tutorial, before any smith could sell the same, and once: whoever began without it is given it by the lesson on equipment.
    /// Free slots are filled at once. Weapon and armour stay in the bag, for that lesson.
    /// </summary>
    public static void GiveOutfit(Player player)
    {
        if (player.Character.HasOutfit)
            return;
        player.Character.HasOutfit = true;
        List<int> outfit = [.. ItemsOf(player.Character.Info.characterId, eProvideItemType.TutorialComplete)];
        Goods.Give(player, SC_ItemObtain.eObtainType.Tutorial, outfit.Select(itemId => ItemStacks.Of(itemId, 1)));
        foreach (var item in player.Character.Backpack.FindAll(item => outfit.Contains(item.itemId) && !item.Row.IsWeapon()))
        {
            if (Gear.WornIn(player, item.Row.equipSlot) is null)
                Gear.Wear(player, item, item.Row.equipSlot);
        }
        // What the outfit adds is healed too.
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
