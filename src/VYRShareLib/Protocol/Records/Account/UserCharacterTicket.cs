/*
 * Holds a character's tickets and usage counters as one record for the wire. The constructor runs
 * Init, so a new record starts with its counters at 0. SetCounter overwrites a single counter,
 * chosen by a number and a flag, while Copy takes another record of the same type.
 */
namespace VYRShareLib;

/// <summary>Tickets and counters of a character. Free tickets renew by themselves, the others were earned or bought.</summary>
[WireRecord(100)]
public partial class UserCharacterTicket
{
    [Wire(1)] public virtual int dungeonTicket { get; set; }
    [Wire(2)] public virtual short dungeonFreeTicket { get; set; }
    [Wire(3)] public virtual short dungeonEnterCount { get; set; }
    [Wire(4)] public virtual int raidTicket { get; set; }
    [Wire(5)] public virtual short raidFreeTicket { get; set; }
    [Wire(6)] public virtual short raidEnterCount { get; set; }
    [Wire(7)] public virtual int towerTicket { get; set; }
    [Wire(8)] public virtual short towerFreeTicket { get; set; }
    [Wire(9)] public virtual short towerEnterCount { get; set; }
    [Wire(10)] public virtual short chaoRecoveryCount { get; set; }
    [Wire(11)] public virtual short guildRaidTicket { get; set; }
    [Wire(12)] public virtual short expRestoreCount { get; set; }
    [Wire(13)] public virtual int soloEventDungeonTicket { get; set; }
    [Wire(14)] public virtual short soloEventDungeonFreeTicket { get; set; }
    [Wire(15)] public virtual short soloEventDungeonEnterCount { get; set; }

    /// <summary>
    /// Init is virtual, so an override runs here before the derived class's own constructor body.
    /// </summary>
    public UserCharacterTicket() => Init();

    public virtual void Init()
    {
        dungeonTicket = 0;
        dungeonFreeTicket = 0;
        dungeonEnterCount = 0;
        raidTicket = 0;
        raidFreeTicket = 0;
        raidEnterCount = 0;
        towerTicket = 0;
        towerFreeTicket = 0;
        towerEnterCount = 0;
        chaoRecoveryCount = 0;
        guildRaidTicket = 0;
        expRestoreCount = 0;
        soloEventDungeonTicket = 0;
        soloEventDungeonFreeTicket = 0;
        soloEventDungeonEnterCount = 0;
    }

    /// <summary>Sets the counter that a game master's command names by <paramref name="kind"/>. False if there is none.</summary>
    public bool SetCounter(long kind, bool isFree, short count)
    {
        // The flag picks the free or the other ticket of a kind: (1, true) sets raidFreeTicket,
        // (1, false) sets raidTicket. The count replaces the old value and is not added to it.
        switch (kind, isFree)
        {
            case (0, false): dungeonTicket = count; break;
            case (0, true): dungeonFreeTicket = count; break;
            case (1, false): raidTicket = count; break;
            case (1, true): raidFreeTicket = count; break;
            // This kind has one counter only, so isFree makes no difference.
            case (2, _): chaoRecoveryCount = count; break;
            case (3, false): towerTicket = count; break;
            case (3, true): towerFreeTicket = count; break;
            // An unknown kind, such as 4, changes nothing. The guild raid and solo event counters
            // have no kind here.
            default: return false;
        }
        return true;
    }

    public virtual partial void Copy(UserCharacterTicket userTicket);
}
