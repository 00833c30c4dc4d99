/*
 * Hooks the server's deeds up to the QuestEvents of the player who did them. Register subscribes
 * the handlers; each looks up the item or zone row behind the deed's id where it needs one, and
 * passes on what the QuestEvents method expects. Kills and gathering can also hand out quest
 * items, by chance and just for open quests. Deaths come from the fight instead of the deeds,
 * since they concern whoever sees them. The class holds no state of its own: progress lives in
 * each player's QuestEvents.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>
/// Turns deeds into progress of quests and achievements. No message carries a count: the client counts by itself,
/// so each line here reports just what the client reports when it hears of the same deed.
/// </summary>
static class QuestCounting
{
    /// <summary>
    /// The scale of dropRate: a rate of 250,000 gives the item in a quarter of the cases, 1,000,000
    /// gives it without fail, and 0 not at all.
    /// </summary>
    const int Million = 1_000_000;

    public static void Register(GameServer server)
    {
        // Reads QuestEvents from the player at the time of each deed. Every zone creates a new
        // one, so a reference kept from registration would report to one that is out of use.
        void Count(DeedKind kind, Action<CharacterAi.QuestEvents, Deed> report) => server.Deeds.On(kind, deed => report(deed.Player.QuestEvents, deed));

        Count(DeedKind.Killed, OnKill);
        Count(DeedKind.Gathered, (_, deed) => GiveQuestItems(deed));
        Count(DeedKind.Gained, OnGain);
        Count(DeedKind.Spent, OnSpending);
        // One use is reported for each deed, whatever count the deed carries.
        Count(DeedKind.Used, (events, deed) => events.OnUseItem(deed.Id, (int)ItemOf(deed).itemType, 1));
        Count(DeedKind.Enchanted, (events, deed) => OnEnchant(events, ItemOf(deed), true));
        Count(DeedKind.FailedToEnchant, (events, deed) => OnEnchant(events, ItemOf(deed), false));
        Count(DeedKind.TriedCrafting, (events, _) => events.OnCraftItem(0));
        // The deed must carry the seller as its Target, because the type of the NPC is read from
        // it.
        Count(DeedKind.Bought, (events, deed) => events.OnShopItemBuy(deed.Target!.Ai.GetNpcTypeValue(), deed.Id, deed.Count));
        Count(DeedKind.BoughtProduct, (events, deed) => events.OnBMBuyItem(deed.Id, false));
        Count(DeedKind.BoughtInTutorial, (events, deed) => events.OnBMBuyItem(deed.Id, true));
        Count(DeedKind.EnteredZone, OnEntry);
        Count(DeedKind.ClearedDungeon, (events, deed) =>
        {
            // Arenas and the raids of guilds and of the world end with messages of their own, which clients do not count.
            var zone = ZoneOf(deed);
            if (zone.zoneType != ZoneSettingData.eZoneType.InstanceColosseum && !zone.IsGuildRaidDungeon() && !zone.IsWorldBossRaidDungeon())
                events.OnDungeonClear((int)zone.GetDungeonType());
        });
        Count(DeedKind.ClearedFloor, (events, deed) => events.OnFloorClear(deed.Id));
        Count(DeedKind.HasFriends, (events, deed) => events.Report(eQuestType.FriendCount, value: deed.Count));
        Count(DeedKind.JoinedParty, (events, _) => events.Report(eQuestType.JoinParty));
        Count(DeedKind.Mounted, (events, _) => events.OnRide());
        Count(DeedKind.Flew, (events, _) => events.Report(eQuestType.FlightUse));
        Count(DeedKind.PetMixed, (events, deed) => events.OnPetMix((int)deed.Count));
        Count(DeedKind.TriedPetAwakening, (events, _) => events.Report(eQuestType.PetAwakenTryCount));
        Count(DeedKind.AwakenedPet, (events, _) => events.Report(eQuestType.PetAwakenSuccess));

        server.Fight.Died += OnDeath;
        // Assigned, not added, so this is the single answer to the question. It is worked out
        // afresh on each call and turns false once the last quest for the target is completed.
        server.Objects.IsWantedByQuest = (player, target) => OpenQuestsFor(player, target.Record.characterId).Any();
    }

    /// <summary>Whether an open quest counts the item as it comes into the bag.</summary>
    public static bool IsAwaited(Player player, int itemId) => player.QuestEvents.GetSubcribeQuests().Any(quest =>
        !quest.IsCompletedQuest() && quest.questData is { questType: eQuestType.GetItemId or eQuestType.GetQuestItem } row && row.completeId == itemId);

    /// <summary>
    /// What deed.Id refers to depends on the kind of deed: an item here, a zone in ZoneOf. Both
    /// rely on the id being in the tables; callers that read the row directly would fail on a null.
    /// </summary>
    static ItemData ItemOf(Deed deed) => ServerTables.All.GetItemData(deed.Id)!;
    static ZoneSettingData ZoneOf(Deed deed) => ServerTables.All.GetZoneSettingData(deed.Id)!;

    static void OnEntry(CharacterAi.QuestEvents events, Deed deed)
    {
        // An instanced dungeon gives two reports, first the zone by its id and then the dungeon by
        // its type, as quests may ask for either.
        events.OnZoneEnter(deed.Id);
        if (ZoneOf(deed).IsInstanceDungeon())
            events.OnDungeonEnter((int)ZoneOf(deed).GetDungeonType());
    }

    static void OnKill(CharacterAi.QuestEvents events, Deed deed)
    {
        // A Killed deed needs its Target. A fallen player ends the method early: he counts as a
        // player kill, not as a hunt, and yields no quest items.
        var victim = deed.Target!;
        if (victim.Player is not null)
        {
            events.OnPlayerKill(0);
            return;
        }
        // A victim without a Base row is reported with species 0.
        events.OnHuntEvent(deed.Id, (int)(victim.Row.Base?.species ?? 0), 1, victim.Ai.level, victim.Ai.GetMobGrade(), victim.Ai.parentAreaId);
        GiveQuestItems(deed);
    }

    /// <summary>
    /// Runs for each death and ignores the killer, so a player who merely witnessed it is told too.
    /// This is separate from OnKill, which reaches just the player of the Killed deed.
    /// </summary>
    static void OnDeath(Actor victim, Actor? killer)
    {
        foreach (var witness in victim.Zone.Witnesses(victim))
            witness.QuestEvents.OnDeadEvent(victim.Record.characterId, 1);
    }

    static void OnGain(CharacterAi.QuestEvents events, Deed deed)
    {
        // Gold and experience arrive as item ids and have reports of their own, so they are sorted
        // out first. Other currencies are not reported, and neither is an id without an item row,
        // since the pattern does not match null.
        if (deed.Id == ServerTables.Constants.goldItemId)
            events.OnGainGold(deed.Count);
        else if (deed.Id == ServerTables.Constants.expItemId)
            events.OnGainExp(deed.Count);
        else if (ItemOf(deed) is { IsCurrency: false } row)
            events.OnItemGetEvent(deed.Id, (int)row.itemType, deed.Count);
    }

    static void OnSpending(CharacterAi.QuestEvents events, Deed deed)
    {
        if (deed.Id != ServerTables.Constants.goldItemId)
            return;
        // Paying 500 gold makes two reports: one use of the gold item, with the count 1, and then
        // 500 gold used.
        events.OnUseItem(deed.Id, (int)ItemOf(deed).itemType, 1);
        events.OnUseGold(deed.Count);
    }

    static void OnEnchant(CharacterAi.QuestEvents events, ItemData row, bool isSuccess)
    {
        // Shards are reported with their type, other items without it; both pass the enchantNum of
        // the row the deed's id points to.
        if (row.IsShard())
            events.OnShardEnchant(row.GetShardType(), row.enchantNum, isSuccess);
        else
            events.OnItemEnchant(row.enchantNum, isSuccess);
    }

    /// <summary>
    /// The filter runs lazily, so whether a quest is completed is checked when the loop over the
    /// result reaches it.
    /// </summary>
    static IEnumerable<Quest> OpenQuestsFor(Player player, int characterId) => player.QuestEvents.GetDropQuests(characterId).Where(quest => !quest.IsCompletedQuest());

    static void GiveQuestItems(Deed deed)
    {
        // Each open quest rolls for itself, so one deed can yield items for several quests, or
        // none. Next returns 0 to 999,999, which makes the strict comparison match the rate
        // exactly.
        foreach (var quest in OpenQuestsFor(deed.Player, deed.Id))
            if (deed.Player.Server.Random.Next(Million) < quest.questData.dropRate)
                Goods.Give(deed.Player, SC_ItemObtain.eObtainType.QuestItemDrop, quest.questData.dropId);
    }
}
