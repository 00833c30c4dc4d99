/*
 * Tracks each character's progress through the collection table and pays for finished entries.
 * Register connects it to the server: kills, gains and enchantments reach Count, which advances
 * the matching entries and refreshes the player's stats when one completes. AddBonuses then adds
 * the bonuses of complete entries to the stats, while Claim hands out the separate item reward on
 * request. Progress lives in the character's Collections, which holds only entries that have been
 * begun.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The collection book: counts obtained items and killed monsters, and rewards complete entries.</summary>
public static class CollectionBook
{
    static LoaderCollectionData Table => ServerTables.All.loaderCollectionData;

    internal static void Register(GameServer server)
    {
        server.InZone<CS_CollectionInfo, SC_CollectionInfo>((player, _) => new() { collectionList = Entries(player) });
        server.InZone<CS_CollectionReward, SC_CollectionReward>(Claim);
        server.Selecting += (player, reply) => reply.collectionsList = Entries(player);
        // Sends an empty message, because clients count collection progress in a zone only after receiving one.
        server.World.Spawned += player => player.Send(new SC_CollectionNotify());
        server.Fight.CalculatingStat += AddBonuses;
        server.PlayerEvents.On(PlayerEventKind.Killed, playerEvent => Count(playerEvent.Player, eCollectionCompleteType.KillMonster, playerEvent.Id, playerEvent.Count));
        server.PlayerEvents.On(PlayerEventKind.Gained, playerEvent => Count(playerEvent.Player, eCollectionCompleteType.GetItem, playerEvent.Id, playerEvent.Count));
        // An enchantment counts as obtaining one piece of the item it reports, so it advances the
        // same entries as a gain.
        server.PlayerEvents.On(PlayerEventKind.Enchanted, playerEvent => Count(playerEvent.Player, eCollectionCompleteType.GetItem, playerEvent.Id, count: 1));
    }

    /// <param name="isRewarded">false to complete entries without their rewards</param>
    public static void Count(Player player, eCollectionCompleteType kind, int targetId, long count, bool isRewarded = true)
    {
        // Null means that no entry asks for this target, which ends the call early.
        if (Table.GetTargetCollectionIdList(kind, targetId) is not { } ids)
            return;
        // ToList fixes the selection before OnEvent runs. A lazy query would be evaluated again
        // later and drop the entries that have just been completed.
        var changed = ids.Select(id => FindOrBegin(player, id)).Where(entry => !entry.IsComplete()).ToList();
        if (changed.Count == 0)
            return;
        foreach (var entry in changed)
        {
            // Caps the count at int.MaxValue, because a plain cast of a larger long could turn
            // negative.
            entry.OnEvent(targetId, (int)Math.Min(count, int.MaxValue), areaId: 0);
            if (!entry.IsComplete())
                continue;
            // Sets the state that Claim sets after paying, so the reward cannot be collected
            // later.
            if (!isRewarded)
                entry.state = eCollectionState.GetRewardComplete;
            // Must follow OnEvent, because AddBonuses counts only complete entries.
            Stats.Refresh(player);
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Collected, entry.collectionId);
        }
        // Saves once for all changed entries, including those that advanced without completing.
        player.Save();
        // Sends only completed entries, because each message scrolls the client's book to the top.
        var completed = changed.FindAll(entry => entry.IsComplete());
        if (player.IsInZone && completed.Count > 0)
            player.Send(new SC_CollectionNotify { collections = completed });
    }

    static SC_CollectionReward Claim(Player player, CS_CollectionReward request)
    {
        // Refuses unknown entries and those without a reward, whose only benefit can be their stat
        // bonus.
        if (Table.GetCollectionData(request.collectionId) is not { rewardId: > 0 } row)
            return new() { result = eCommonResult.InvalidArgument };
        if (Find(player, row.id) is not { } entry || !entry.IsComplete())
            return new() { result = eCommonResult.NotCompleted };
        if (entry.IsGetRewardCompleteState())
            return new() { result = eCommonResult.AlreadyGotReward };
        var reward = Goods.Reward(player, row.rewardId);
        // Checks the space before changing the state, so a player with a full backpack can claim
        // again later.
        if (!Goods.Fits(player, reward))
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        entry.state = eCollectionState.GetRewardComplete;
        Goods.Give(player, SC_ItemObtain.eObtainType.CollectionReward, reward);
        return new() { collectionId = row.id, collection = entry };
    }

    /// <summary>
    /// Claiming plays no part here: a complete entry gives its bonus whether or not its reward was
    /// taken. Entries without a table row or bonus add nothing.
    /// </summary>
    static void AddBonuses(Player player, Stat stat)
    {
        foreach (var entry in player.Character.Collections)
        {
            if (entry.IsComplete() && entry.GetCollectionData()?.Bonus is { } bonus)
                stat.AddStat(bonus.stat);
        }
    }

    /// <summary>
    /// Lists the whole table, filling gaps with fresh entries that are not added to the character,
    /// so viewing the book leaves the saved list unchanged.
    /// </summary>
    static List<Collection> Entries(Player player) => [.. Table._collectionDataDict!.Keys.Select(id => Find(player, id) ?? Fresh(id))];

    static Collection? Find(Player player, int id) => player.Character.Collections.Find(entry => entry.collectionId == id);

    static Collection Fresh(int id) => new() { collectionId = id, state = eCollectionState.Proceeding };

    /// <summary>
    /// Unlike Entries, adds a missing entry to the character and dates it, so call it only when
    /// progress is about to be counted.
    /// </summary>
    static Collection FindOrBegin(Player player, int id)
    {
        if (Find(player, id) is { } known)
            return known;
        var entry = Fresh(id);
        entry.regDate = player.Server.Clock.LocalNow;
        player.Character.Collections.Add(entry);
        return entry;
    }
}
