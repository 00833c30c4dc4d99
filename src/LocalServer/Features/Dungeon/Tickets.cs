/*
 * Checks, charges and refunds the price of entering a zone, and resets the daily limits. The
 * zone's ticket type selects a pair of free and paid tickets, while raid points go through Goods.
 * Check changes nothing and must succeed before Take, which charges without testing the ticket
 * balance again. Return undoes a Take with the help of the entry counts. Ticket edits run through
 * Change, so that they are saved and sent to the client.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles dungeon tickets and other daily limits, such as free restores of lost experience.</summary>
public static class Tickets
{
    /// <summary>
    /// The daily reset sets these amounts. The first three also limit how far a refund refills the
    /// free tickets.
    /// </summary>
    const short DailyDungeons = 3, DailyTowers = 3, DailySolos = 1, DailyAtonements = 3;

    /// <summary>
    /// The callback edits the character's ticket object in place, so the save and the message after
    /// it already carry the new values.
    /// </summary>
    public static void Change(Player player, Action<UserCharacterTicket> change)
    {
        change(player.Character.Tickets);
        player.Save();
        // A player outside a zone gets no message here. He receives the current tickets in the
        // reply when he enters the world.
        if (player.IsInZone)
            player.Send(new SC_UserTicket_Update { userTicket = player.Character.Tickets });
    }

    internal static void Register(GameServer server)
    {
        server.World.Entering += (player, reply) => reply.userTicket = player.Character.Tickets;
        // Sets the free tickets instead of adding to them, so unused ones do not pile up: 2 left
        // over become 3, not 5. Paid tickets stay as they are.
        server.Schedule.DayTurned += player => Change(player, own =>
        {
            own.dungeonFreeTicket = DailyDungeons;
            own.towerFreeTicket = DailyTowers;
            own.soloEventDungeonFreeTicket = DailySolos;
            own.dungeonEnterCount = 0;
            own.towerEnterCount = 0;
            own.soloEventDungeonEnterCount = 0;
            own.chaoRecoveryCount = DailyAtonements;
            own.expRestoreCount = (short)ServerTables.Constants.expRestoreCount;
        });
    }

    internal static eCommonResult Check(Player player, ZoneSettingData zone)
    {
        var own = player.Character.Tickets;
        // Adds free and paid tickets, because Subtract can split one price over both. Only the
        // party dungeon price varies; the other two types cost one ticket, and zones of another
        // type need none.
        var hasEnough = zone.GetTicketType() switch
        {
            InstanceSettingData.eDugeonTicketType.PartyDugeonTicket => own.dungeonFreeTicket + own.dungeonTicket >= PartyDungeonPrice(own),
            InstanceSettingData.eDugeonTicketType.TowerTicket => own.towerFreeTicket + own.towerTicket > 0,
            InstanceSettingData.eDugeonTicketType.SoloEventTicket => own.soloEventDungeonFreeTicket + own.soloEventDungeonTicket > 0,
            _ => true,
        };
        if (!hasEnough)
            return eCommonResult.NotEnoughEnteranceTicket;
        var raidPoints = zone.GetUsePoint();
        return raidPoints > 0 ? Goods.Check(player, [new ItemIdCountPair(ServerTables.Constants.raidPointItemId, raidPoints)]) : eCommonResult.Success;
    }

    /// <summary>Takes the price of entry into a zone, free tickets before paid ones.</summary>
    internal static void Take(Player player, ZoneSettingData zone)
    {
        // Relies on an earlier successful Check, since there is no way to report a refusal from
        // here.
        if (zone.GetUsePoint() > 0)
            Goods.Pay(player, eCurrencyType.RaidPoint, zone.GetUsePoint()).MustSucceed();
        Change(player, own =>
        {
            switch (zone.GetTicketType())
            {
                case InstanceSettingData.eDugeonTicketType.PartyDugeonTicket:
                    // Must stay before dungeonEnterCount rises, because the price depends on this count.
                    (own.dungeonFreeTicket, own.dungeonTicket) = Subtract(own.dungeonFreeTicket, own.dungeonTicket, PartyDungeonPrice(own));
                    own.dungeonEnterCount++;
                    break;
                case InstanceSettingData.eDugeonTicketType.TowerTicket:
                    (own.towerFreeTicket, own.towerTicket) = Subtract(own.towerFreeTicket, own.towerTicket, count: 1);
                    own.towerEnterCount++;
                    break;
                case InstanceSettingData.eDugeonTicketType.SoloEventTicket:
                    (own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket) = Subtract(own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket, count: 1);
                    own.soloEventDungeonEnterCount++;
                    break;
            }
        });
    }

    /// <summary>Refunds the last entry, except tickets used before the daily reset.</summary>
    internal static void Return(Player player, ZoneSettingData zone)
    {
        // Refunds raid points with the type Shop, because eObtainType has no value for refunds.
        if (zone.GetUsePoint() > 0)
            Goods.Give(player, SC_ItemObtain.eObtainType.Shop, ServerTables.Constants.raidPointItemId, zone.GetUsePoint());
        Change(player, own =>
        {
            // The daily reset sets the entry counts to zero, so the conditions below skip the
            // refund of an entry made before it. Otherwise a player would get back a ticket that
            // the reset has already replaced.
            switch (zone.GetTicketType())
            {
                case InstanceSettingData.eDugeonTicketType.PartyDugeonTicket when own.dungeonEnterCount > 0:
                    // Must stay before the refund, because PartyDungeonPrice depends on this count.
                    own.dungeonEnterCount--;
                    (own.dungeonFreeTicket, own.dungeonTicket) = Restore(own.dungeonFreeTicket, own.dungeonTicket, PartyDungeonPrice(own), DailyDungeons);
                    break;
                case InstanceSettingData.eDugeonTicketType.TowerTicket when own.towerEnterCount > 0:
                    own.towerEnterCount--;
                    (own.towerFreeTicket, own.towerTicket) = Restore(own.towerFreeTicket, own.towerTicket, count: 1, DailyTowers);
                    break;
                case InstanceSettingData.eDugeonTicketType.SoloEventTicket when own.soloEventDungeonEnterCount > 0:
                    own.soloEventDungeonEnterCount--;
                    (own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket) =
                        Restore(own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket, count: 1, DailySolos);
                    break;
            }
        });
    }

    /// <summary>
    /// Reads the price for the entry count that the tickets hold at this moment. If Take charges at
    /// count 2 and raises it to 3, Return must lower it to 2 again to find the same price.
    /// </summary>
    static short PartyDungeonPrice(UserCharacterTicket own) => ServerTables.All.loaderZoneSetting.GetTicketPrice(own);

    /// <summary>
    /// Refills free tickets up to the daily number and returns the rest as paid ones. With free 1,
    /// paid 4, count 3 and daily 3, the total is 4, so free becomes 3 and paid becomes 4 + 4 - 3 =
    /// 5.
    /// </summary>
    static (short Free, int Paid) Restore(short free, int paid, int count, short daily)
    {
        var total = free + count;
        // The inner Max keeps a free balance that is already above the daily number: free 5 with
        // daily 3 stays 5, and the refund goes to the paid tickets.
        var restoredFree = Math.Min(total, Math.Max(free, daily));
        return ((short)restoredFree, paid + total - restoredFree);
    }

    static (short Free, int Paid) Subtract(short free, int paid, int count)
    {
        // Uses up free tickets first. Free 2, paid 5 and count 3 give free 0 and paid 4.
        var fromFree = Math.Min(free, count);
        return ((short)(free - fromFree), paid - (count - fromFree));
    }
}
