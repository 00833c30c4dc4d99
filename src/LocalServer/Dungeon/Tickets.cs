/*
 * Keeps the count of a character's free and paid entry tickets, and takes or returns the price of
 * a zone. Check only looks, Take pays without looking again, and Return reverses a payment, so
 * Check has to come before Take. Each change to the record goes through Change, which saves it and
 * tells the client. The turn of the day refills the free tickets and sets the entry counts back to
 * 0.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>What a character may still enter and recover today. Every change is told as the whole record.</summary>
public static class Tickets
{
    /// <summary>
    /// The first three are also the ceilings up to which Return refills free tickets.
    /// </summary>
    const short DailyDungeons = 3, DailyTowers = 3, DailySolos = 1, DailyAtonements = 3;

    public static void Change(Player player, Action<UserCharacterTicket> change)
    {
        change(player.Character.Tickets);
        player.Save();
        // A player who is in no zone gets no update; the reply on entering the world carries the
        // record instead.
        if (player.IsInZone)
            player.Send(new SC_UserTicket_Update { userTicket = player.Character.Tickets });
    }

    internal static void Register(GameServer server)
    {
        server.World.Entering += (player, reply) => reply.userTicket = player.Character.Tickets;
        server.Schedule.DayTurned += player => Change(player, own =>
        {
            // Set, not added: unused free tickets do not pile up, and paid ones stay as they are.
            own.dungeonFreeTicket = DailyDungeons;
            own.towerFreeTicket = DailyTowers;
            own.soloEventDungeonFreeTicket = DailySolos;
            own.dungeonEnterCount = own.towerEnterCount = own.soloEventDungeonEnterCount = 0;
            (own.chaoRecoveryCount, own.expRestoreCount) = (DailyAtonements, (short)ServerTables.Constants.expRestoreCount);
        });
    }

    internal static eCommonResult Check(Player player, ZoneSettingData zone)
    {
        var own = player.Character.Tickets;
        // A zone with any other ticket type needs no ticket, but may still cost raid points.
        var hasEnough = zone.GetTicketType() switch
        {
            InstanceSettingData.eDugeonTicketType.PartyDugeonTicket => own.dungeonFreeTicket + own.dungeonTicket >= PartyPrice(own),
            InstanceSettingData.eDugeonTicketType.TowerTicket => own.towerFreeTicket + own.towerTicket > 0,
            InstanceSettingData.eDugeonTicketType.SoloEventTicket => own.soloEventDungeonFreeTicket + own.soloEventDungeonTicket > 0,
            _ => true,
        };
        return !hasEnough ? eCommonResult.NotEnoughEnteranceTicket
            : zone.GetUsePoint() > 0 ? Goods.Check(player, [new ItemIdCountPair(ServerTables.Constants.raidPointItemId, zone.GetUsePoint())])
            : eCommonResult.Success;
    }

    /// <summary>Free tickets go first.</summary>
    internal static void Take(Player player, ZoneSettingData zone)
    {
        // Relies on an earlier Check, as a payment that fails here is not handled as a refusal.
        if (zone.GetUsePoint() > 0)
            Goods.Pay(player, eCurrencyType.RaidPoint, zone.GetUsePoint()).MustSucceed();
        Change(player, own =>
        {
            switch (zone.GetTicketType())
            {
                case InstanceSettingData.eDugeonTicketType.PartyDugeonTicket:
                    (own.dungeonFreeTicket, own.dungeonTicket) = Less(own.dungeonFreeTicket, own.dungeonTicket, PartyPrice(own));
                    // Raised only after PartyPrice was asked, so the price is the one that Check
                    // saw.
                    own.dungeonEnterCount++;
                    break;
                case InstanceSettingData.eDugeonTicketType.TowerTicket:
                    (own.towerFreeTicket, own.towerTicket) = Less(own.towerFreeTicket, own.towerTicket, 1);
                    own.towerEnterCount++;
                    break;
                case InstanceSettingData.eDugeonTicketType.SoloEventTicket:
                    (own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket) = Less(own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket, 1);
                    own.soloEventDungeonEnterCount++;
                    break;
            }
        });
    }

    /// <summary>Undoes the last taking. After the turn of the day there is nothing to undo.</summary>
    internal static void Return(Player player, ZoneSettingData zone)
    {
        if (zone.GetUsePoint() > 0)
            Goods.Give(player, SC_ItemObtain.eObtainType.Shop, ServerTables.Constants.raidPointItemId, zone.GetUsePoint());
        Change(player, own =>
        {
            switch (zone.GetTicketType())
            {
                // The day's turn sets the count to 0, and then no case matches, so yesterday's
                // ticket is not put on top of today's fresh ones.
                case InstanceSettingData.eDugeonTicketType.PartyDugeonTicket when own.dungeonEnterCount > 0:
                    // Lowered before PartyPrice is asked, so that the price is reckoned with the
                    // same entry count as when it was taken.
                    own.dungeonEnterCount--;
                    (own.dungeonFreeTicket, own.dungeonTicket) = More(own.dungeonFreeTicket, own.dungeonTicket, PartyPrice(own), DailyDungeons);
                    break;
                case InstanceSettingData.eDugeonTicketType.TowerTicket when own.towerEnterCount > 0:
                    own.towerEnterCount--;
                    (own.towerFreeTicket, own.towerTicket) = More(own.towerFreeTicket, own.towerTicket, 1, DailyTowers);
                    break;
                case InstanceSettingData.eDugeonTicketType.SoloEventTicket when own.soloEventDungeonEnterCount > 0:
                    own.soloEventDungeonEnterCount--;
                    (own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket) = More(own.soloEventDungeonFreeTicket, own.soloEventDungeonTicket, 1, DailySolos);
                    break;
            }
        });
    }

    static short PartyPrice(UserCharacterTicket own) => ServerTables.All.loaderZoneSetting.GetTicketPrice(own);
    /// <summary>
    /// Fills the free tickets up to the daily number and adds the rest to the paid ones. With 2
    /// free, 1 paid, 2 returned and a daily 3, free becomes min(3, 4) = 3 and paid 1 + (4 - 3) = 2.
    /// Free tickets already above the daily number are kept, and all that is returned becomes paid.
    /// </summary>
    static (short Free, int Paid) More(short free, int paid, int count, short daily) =>
        ((short)Math.Min(Math.Max(free, daily), free + count), paid + Math.Max(0, free + count - Math.Max(free, daily)));

    /// <summary>
    /// What the free tickets cannot cover comes from the paid ones: 1 free and 4 paid less 3 leaves
    /// 0 free and 4 - 2 = 2 paid. Paid has no floor, so the caller must know that the sum suffices.
    /// </summary>
    static (short Free, int Paid) Less(short free, int paid, int count) => ((short)Math.Max(0, free - count), paid - Math.Max(0, count - free));
}
