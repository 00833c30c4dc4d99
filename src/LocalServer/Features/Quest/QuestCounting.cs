/*
 * Translates the server's player events into the calls that a player's QuestEvents understands, so
 * that quest progress advances. Register subscribes one handler for each kind of event; simple
 * ones forward the id or count, and the others first look up the item, zone or victim. Kills of
 * monsters and gathering also roll for quest items, which are handed out through Goods. Deaths are
 * the exception: they come from the fight and count for witnesses, not just for the killer.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Counts player events for quests and achievements, consistently with the client.</summary>
static class QuestCounting
{
    /// <summary>
    /// The scale of dropRate: a value of 250,000 means a chance of 25%.
    /// </summary>
    const int Million = 1_000_000;

    public static void Register(GameServer server)
    {
        // Reads QuestEvents from the player when the event happens. Keeping the object from an
        // earlier moment would be wrong, because a player gets a new one in every zone.
        void Count(PlayerEventKind kind, Action<CharacterAi.QuestEvents, PlayerEvent> report) =>
            server.PlayerEvents.On(kind, playerEvent => report(playerEvent.Player.QuestEvents, playerEvent));

        Count(PlayerEventKind.Killed, OnKill);
        // Gathering advances no counter here. It only rolls for quest items, with the event's id
        // as the character id of the gathered object.
        Count(PlayerEventKind.Gathered, (_, playerEvent) => GiveQuestItems(playerEvent));
        Count(PlayerEventKind.Gained, OnGain);
        Count(PlayerEventKind.Spent, OnSpending);
        Count(PlayerEventKind.Used, (events, playerEvent) => events.OnUseItem(playerEvent.Id, (int)ItemOf(playerEvent).itemType, count: 1));
        Count(PlayerEventKind.Enchanted, (events, playerEvent) => OnEnchant(events, ItemOf(playerEvent), isSuccess: true));
        Count(PlayerEventKind.FailedToEnchant, (events, playerEvent) => OnEnchant(events, ItemOf(playerEvent), isSuccess: false));
        // Reports the recipe id 0, like the client: CraftItem quests count every recipe.
        Count(PlayerEventKind.TriedCrafting, (events, _) => events.OnCraftItem(craftId: 0));
        // The event must carry the shop's NPC as its target, since the NPC type is part of what is
        // counted.
        Count(PlayerEventKind.Bought, (events, playerEvent) => events.OnShopItemBuy(playerEvent.Target!.Ai.GetNpcTypeValue(), playerEvent.Id, playerEvent.Count));
        Count(PlayerEventKind.BoughtProduct, (events, playerEvent) => events.OnBMBuyItem(playerEvent.Id, isTutorial: false));
        Count(PlayerEventKind.BoughtInTutorial, (events, playerEvent) => events.OnBMBuyItem(playerEvent.Id, isTutorial: true));
        Count(PlayerEventKind.EnteredZone, OnEntry);
        Count(PlayerEventKind.ClearedDungeon, OnDungeonCleared);
        Count(PlayerEventKind.ClearedFloor, (events, playerEvent) => events.OnFloorClear(playerEvent.Id));
        Count(PlayerEventKind.HasFriends, (events, playerEvent) => events.Report(eQuestType.FriendCount, value: playerEvent.Count));
        Count(PlayerEventKind.JoinedParty, (events, _) => events.Report(eQuestType.JoinParty));
        Count(PlayerEventKind.Mounted, (events, _) => events.OnRide());
        Count(PlayerEventKind.Flew, (events, _) => events.Report(eQuestType.FlightUse));
        Count(PlayerEventKind.PetMixed, (events, playerEvent) => events.OnPetMix((int)playerEvent.Count));
        Count(PlayerEventKind.TriedPetAwakening, (events, _) => events.Report(eQuestType.PetAwakenTryCount));
        Count(PlayerEventKind.AwakenedPet, (events, _) => events.Report(eQuestType.PetAwakenSuccess));

        server.Fight.Died += OnDeath;
        // Lets the world's objects ask whether a player has an unfinished quest with a drop from
        // them. It uses the same search as the drops, so both agree.
        server.Objects.IsWantedByQuest = (player, target) => OpenQuestsFor(player, target.Record.characterId).Any();
    }

    /// <summary>Whether an open quest requires this item. Ignores quests that accept any item of a type.</summary>
    public static bool IsAwaited(Player player, int itemId) => player.QuestEvents.GetSubcribeQuests().Any(quest =>
        !quest.IsCompletedQuest()
        && quest.questData is { questType: eQuestType.GetItemId or eQuestType.GetQuestItem or eQuestType.Collection } row && row.completeId == itemId);

    /// <summary>
    /// The event's id must be an item id in the tables. Callers use this only for kinds of events
    /// that are about items.
    /// </summary>
    static ItemData ItemOf(PlayerEvent playerEvent) => ServerTables.All.GetItemData(playerEvent.Id)!;
    static ZoneSettingData ZoneOf(PlayerEvent playerEvent) => ServerTables.All.GetZoneSettingData(playerEvent.Id)!;

    /// <summary>
    /// Every entry counts for the zone itself; an instance dungeon counts a second time by its
    /// dungeon type.
    /// </summary>
    static void OnEntry(CharacterAi.QuestEvents events, PlayerEvent playerEvent)
    {
        events.OnZoneEnter(playerEvent.Id);
        var zone = ZoneOf(playerEvent);
        if (zone.IsInstanceDungeon())
            events.OnDungeonEnter((int)zone.GetDungeonType());
    }

    static void OnDungeonCleared(CharacterAi.QuestEvents events, PlayerEvent playerEvent)
    {
        var zone = ZoneOf(playerEvent);
        // Skips arenas, guild raids and world boss raids, which clients do not count as cleared dungeons.
        if (zone.zoneType != ZoneSettingData.eZoneType.InstanceColosseum && !zone.IsGuildRaidDungeon() && !zone.IsWorldBossRaidDungeon())
            events.OnDungeonClear((int)zone.GetDungeonType());
    }

    static void OnKill(CharacterAi.QuestEvents events, PlayerEvent playerEvent)
    {
        var victim = playerEvent.Target!;
        // A killed player counts as a player kill only: he advances no hunting quests and drops no
        // quest items.
        if (victim.Player is not null)
        {
            // Passes 0 like the client, which does not count kills of chaotic players separately.
            events.OnPlayerKill(targetChaoticId: 0);
            return;
        }
        // A victim without base data counts as species 0.
        var species = (int)(victim.Row.Base?.species ?? 0);
        var monsterId = playerEvent.Id;
        events.OnHuntEvent(monsterId, species, count: 1, victim.Ai.level, victim.Ai.GetMobGrade(), victim.Ai.parentAreaId);
        GiveQuestItems(playerEvent);
    }

    /// <summary>
    /// Ignores the killer: each witness gets the death counted, even if someone else struck the
    /// blow. The killer's own hunting progress comes separately from OnKill.
    /// </summary>
    static void OnDeath(Actor victim, Actor? killer)
    {
        foreach (var witness in victim.Zone.Witnesses(victim))
            witness.QuestEvents.OnDeadEvent(victim.Record.characterId, count: 1);
    }

    static void OnGain(CharacterAi.QuestEvents events, PlayerEvent playerEvent)
    {
        // Gold and experience are told apart by their item ids and tested first, because they have
        // counters of their own. Other currencies advance nothing, and only the remaining items
        // count as obtained.
        if (playerEvent.Id == ServerTables.Constants.goldItemId)
            events.OnGainGold(playerEvent.Count);
        else if (playerEvent.Id == ServerTables.Constants.expItemId)
            events.OnGainExp(playerEvent.Count);
        else if (ItemOf(playerEvent) is { IsCurrency: false } row)
            events.OnItemGetEvent(playerEvent.Id, (int)row.itemType, playerEvent.Count);
    }

    static void OnSpending(CharacterAi.QuestEvents events, PlayerEvent playerEvent)
    {
        // Only gold has spending goals here; payments in other currencies are ignored.
        if (playerEvent.Id != ServerTables.Constants.goldItemId)
            return;
        // Like the client, counts each gold payment as one use of the gold item.
        events.OnUseItem(playerEvent.Id, (int)ItemOf(playerEvent).itemType, count: 1);
        // Counts the amount, whereas the call above counts the payment: spending 500 gold once
        // adds one use and 500 gold.
        events.OnUseGold(playerEvent.Count);
    }

    static void OnEnchant(CharacterAi.QuestEvents events, ItemData row, bool isSuccess)
    {
        // Shards are reported with their type and do not count as ordinary item enchants. Failures
        // are reported too, marked by the flag.
        if (row.IsShard())
            events.OnShardEnchant(row.GetShardType(), row.enchantNum, isSuccess);
        else
            events.OnItemEnchant(row.enchantNum, isSuccess);
    }

    /// <summary>
    /// Completed quests can still be among the subscribed ones, so they are filtered out; otherwise
    /// their items would go on dropping.
    /// </summary>
    static IEnumerable<Quest> OpenQuestsFor(Player player, int characterId) => player.QuestEvents.GetDropQuests(characterId).Where(quest => !quest.IsCompletedQuest());

    static void GiveQuestItems(PlayerEvent playerEvent)
    {
        var player = playerEvent.Player;
        // Rolls separately for each quest, so one kill can yield items for several quests or for
        // none.
        foreach (var quest in OpenQuestsFor(player, playerEvent.Id))
        {
            // The roll is from 0 to 999,999, so a rate of 0 never drops and a rate of 1,000,000
            // always does.
            var isDropped = player.Server.Random.Next(Million) < quest.questData.dropRate;
            if (isDropped)
                Goods.Give(player, SC_ItemObtain.eObtainType.QuestItemDrop, quest.questData.dropId);
        }
    }
}
