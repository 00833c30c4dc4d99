/*
 * Keeps a list of kills and deaths among players in each character's saved data, and handles the
 * two answers to an entry. A death adds a Kill entry for the killer and a Death entry for the
 * victim, both under one id. Ridicule answers a Kill entry and Avenge a Death entry. Both find the
 * entry by id and type, refuse it if it was already answered or is too old, take the payment as
 * their last check, and only then mark it. A refusal therefore costs nothing and leaves the entry
 * open.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Records kills between players. Lets killers mock their victims, and victims teleport to their killers for revenge.</summary>
static class FightRecords
{
    /// <summary>
    /// Kills and deaths share this limit. An entry that is pushed out can no longer be answered,
    /// because Find searches only this list.
    /// </summary>
    const int MaxRecords = 50;
    const float RevengeScatter = 4;

    static readonly TimeSpan TimeToAnswer = TimeSpan.FromHours(1);

    public static void Register(GameServer server)
    {
        server.PlayerEvents.On(PlayerEventKind.Died, OnDeath);
        server.InZone<CS_PKRecordList, SC_PKRecordList>(List);
        server.InZone<CS_PKRidicule, SC_PKRidicule>(Ridicule);
        server.Travel.OnFollow(eFollowType.PKRevenge, Avenge);
    }

    /// <summary>Records a kill, and may mail the victim's lost item to the killer. Must run after <see cref="LostItems"/>.</summary>
    static void OnDeath(PlayerEvent death)
    {
        // Skips deaths without a player as killer, and deaths that a player caused himself.
        if (death is not { Player: var victim, Target.Player: { } killer } || killer == victim)
            return;
        // Both entries get the same id, so that Ridicule can find the victim's counterpart of the
        // killer's entry.
        var id = (int)victim.Server.Servers.Store.NextId("fight");
        // Finds the item lost in this death, which expires exactly TimeToBuyBack from now.
        var drop = victim.Character.LostItems.FindLast(lost => lost.expireDate == victim.Server.Clock.LocalNow + LostItems.TimeToBuyBack);
        // In zones with plunder, the killer gets the dropped item if it is tradable.
        if (drop is { Row.isTrade: true } && victim.Zone.Row.pkItemPlunder)
        {
            // The item leaves the victim's list before it is mailed, so that it is not in both
            // places. Plunder changes only the clone. Write still reads id and count from drop, so
            // both entries name the item, whether it was plundered or not.
            victim.Character.LostItems.Remove(drop);
            Plunder(killer, victim, drop.Clone());
        }
        Write(killer, eRecordType.Kill, victim);
        Write(victim, eRecordType.Death, killer);

        void Write(Player own, eRecordType type, Player other)
        {
            var records = own.Character.FightRecords;
            // The guild is read from the other player's actor, so an opponent outside a zone is
            // recorded with emblem 0 and no guild name.
            var ai = other.IsInZone ? other.Actor.Ai : null;
            records.Insert(0, new PKRecord
            {
                recordId = id,
                recordDate = own.Server.Clock.LocalNow,
                recordType = (byte)type,
                characterId = other.Character.Info.characterId,
                targetCharGuId = other.Id,
                targetCharName = other.Name,
                emblemId = ai?.emblemId ?? 0,
                guildName = ai?.guildName,
                dropItemId1 = drop?.itemId ?? 0,
                dropItemCount1 = drop?.count ?? 0,
            });
            // Each call inserts one entry at the front, so removing one is enough: with 51
            // entries, index 50 holds the oldest.
            if (records.Count > MaxRecords)
                records.RemoveAt(MaxRecords);
            own.Save();
        }
    }

    static void Plunder(Player killer, Player victim, Item loot)
    {
        // Clears the buy-back deadline, the lock and the state that the item had with the victim,
        // so that none of them applies to the killer's copy.
        loot.expireDate = default;
        loot.itemLock = 0;
        loot.state = (byte)eItemState.none;
        MailSender.Send(killer.Server, killer.Character, eMailSubType.PKItemReward, [loot], victim.Name, loot.itemId, loot.count);
    }

    static SC_PKRecordList List(Player player, CS_PKRecordList request)
    {
        var records = player.Character.FightRecords;
        // Whether the opponent is online can change at any time, so the flag is set anew for each
        // request.
        foreach (var record in records)
            record.isConnnect = player.Server.FindPlayer(record.targetCharGuId) is not null;
        return new() { recordList = records };
    }

    static SC_PKRidicule Ridicule(Player player, CS_PKRidicule request)
    {
        if (Find(player, request.recordId, eRecordType.Kill) is not { } record)
            return new() { result = eCommonResult.NotFoundRidiculUserInfo };
        if (record.isInteraction != 0)
            return new() { result = eCommonResult.AlreadyRidiculeUser };
        if (IsTooLate(player, record))
            return new() { result = eCommonResult.RidiculeTimeOver };
        var payment = Goods.Pay(player, eCurrencyType.Cash, ServerTables.Constants.ridiculeCash);
        if (payment != eCommonResult.Success)
            return new() { result = payment };
        record.isInteraction = 1;
        player.Save();
        RareFindAnnouncer.Announce(player, eChatSubType.Ridicule, record.targetCharName!);
        // Tells the victim only if he is in the world and still has his entry. That entry is not
        // marked: isInteraction stands for its owner's own answer, so the victim can still take
        // revenge.
        if (player.Server.FindPlayer(record.targetCharGuId) is { IsInWorld: true } fallen && Find(fallen, record.recordId, eRecordType.Death) is { } theirs)
            fallen.Send(new SC_PKRidicule { ridiculeRecord = theirs });
        return new() { ridiculeRecord = record };
    }

    static eCommonResult Avenge(Player player, CS_FollowMove request)
    {
        if (Find(player, request.followId, eRecordType.Death) is not { } record)
            return eCommonResult.NotFoundRevengeUserInfo;
        if (record.isInteraction != 0)
            return eCommonResult.AlreadyRevengeUser;
        if (IsTooLate(player, record))
            return eCommonResult.RevengeTimeOver;
        if (player.Server.FindPlayer(record.targetCharGuId) is not { IsInWorld: true } killer)
            return eCommonResult.NotFoundFollowUserInfo;
        // Instanced zones cannot be followed into. The arena only gets a different error.
        if (killer.Zone.IsInstanced)
            return killer.Zone.Instance is ArenaRun ? eCommonResult.CanNotRevengeByColosseum : eCommonResult.NotInstanceDungeonEnter;
        var dungeonCheck = DungeonEntry.Check(player, killer.Zone.Row);
        // Replaces the general time limit error with the one for revenge, and passes on other
        // errors unchanged.
        if (dungeonCheck != eCommonResult.Success)
            return dungeonCheck == eCommonResult.CanNotEnterByTimeLimit ? eCommonResult.CanNotRevengeByTimeLimit : dungeonCheck;
        var manorCheck = player.Server.Manors.Check(player, killer.Zone);
        if (manorCheck != eCommonResult.Success)
            return manorCheck;
        // Rejects teleports that would bypass castle gates or the confirmation for zones with plunder.
        if (killer.Zone.Siege?.IsInBailey(killer.Actor) == true || killer.Zone.Row.pkItemPlunder)
            return eCommonResult.InvalidMapTeleportInfo;
        // Despite its name, CanNotRevengeByColosseum has a text that also covers safe areas.
        if (killer.Actor.IsInSafeArea)
            return eCommonResult.CanNotRevengeByColosseum;
        // Despite its name, revengeCash is a price in gold.
        var payment = Goods.Pay(player, eCurrencyType.Gold, ServerTables.Constants.revengeCash);
        if (payment != eCommonResult.Success)
            return payment;
        record.isInteraction = 1;
        player.Save();
        // Uses the killer's position at this moment, so the player does not follow him if he moves
        // on.
        Travel.SetDestination(player, Place.Of(killer.Actor) with { Scatter = RevengeScatter });
        return eCommonResult.Success;
    }

    static PKRecord? Find(Player player, int recordId, eRecordType type) =>
        player.Character.FightRecords.Find(record => record.recordId == recordId && record.recordType == (byte)type);

    /// <summary>
    /// An entry from 12:00 can be answered until just before 13:00; at exactly 13:00 it is too
    /// late.
    /// </summary>
    static bool IsTooLate(Player player, PKRecord record) => record.recordDate + TimeToAnswer <= player.Server.Clock.LocalNow;
}
