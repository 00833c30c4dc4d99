using VYRShareLib;

namespace LocalServer;

/// <summary>A party, kept only in memory. Disconnected members can return within <see cref="Parties.SeatSeconds"/>.</summary>
public sealed class PlayerParty
{
    public const int MostMembers = 4;

    readonly List<PartySeat> _seats = [];

    internal PlayerParty(int id, PartySeat founder)
    {
        Id = id;
        LeaderSeat = founder;
    }

    public int Id { get; }

    /// <summary>One seat for each member, in the order of joining. Empty once the party has ended.</summary>
    public IReadOnlyList<PartySeat> Seats => _seats;

    /// <summary>The members who are not disconnected. Some may be loading a zone.</summary>
    public IEnumerable<Player> Members => _seats.Select(seat => seat.Player).OfType<Player>();

    /// <summary>The leader; null while he is disconnected.</summary>
    public Player? Leader => LeaderSeat.Player;

    public ePartyItemDistribution Rule { get; internal set; }

    /// <summary>Zone id of the dungeon that the party has opened; 0 if there is none.</summary>
    public int DungeonZoneId { get; private set; }

    internal PartySeat LeaderSeat { get; set; }

    /// <summary>Seconds since the party's bots last fought, or the followed player moved.</summary>
    internal int IdleSeconds { get; set; }

    /// <summary>Number of items that were given out by the loot rule Sequence. It selects the next receiver.</summary>
    internal int Turn { get; set; }

    /// <summary>Sets the dungeon that the party has opened, or 0 for none, and notifies the members.</summary>
    public void SetDungeon(int zoneId)
    {
        DungeonZoneId = zoneId;
        Announce(ePartyInfoType.DungeonZoneId);
    }

    /// <summary>Sends a message to the members who have spawned.</summary>
    public void Send(IPacket message, Player? except = null)
    {
        foreach (var member in Members)
        {
            if (member.IsInWorld && member != except)
                member.Send(message);
        }
    }

    public PartySeat? SeatOf(long charGuId) => _seats.Find(seat => seat.Id == charGuId);

    public Party Describe() => new()
    {
        partyId = Id,
        itemDistribution = Rule,
        isPrivate = true,
        leaderName = LeaderSeat.Name,
        charDisplayList = _seats.ConvertAll(Describe),
        dungeonZoneId = DungeonZoneId,
    };

    internal PartyDisplayPublic DescribeToStrangers() => new()
    {
        partyId = Id,
        itemDistribution = Rule,
        dungeonZoneId = DungeonZoneId,
        isPrivate = true,
        leaderName = LeaderSeat.Name,
        leaderLevel = LeaderSeat.Character.Info.level,
        leaderCharId = LeaderSeat.Character.Info.characterId,
        count = _seats.Count,
    };

    internal void Add(PartySeat seat) => _seats.Add(seat);
    internal void Remove(PartySeat seat) => _seats.Remove(seat);

    /// <summary>Notifies the members of a change.</summary>
    internal void Announce(ePartyInfoType what, PartySeat? about = null) => Send(new SC_PartyInfoChange
    {
        partyInfoType = what,
        itemDistribution = Rule,
        IsPrivate = true, // there are no public parties
        targetName = about?.Name,
        updatedCharacter = about is null ? [] : [Describe(about)],
        // Always included, because 0 makes clients close the party's dungeon.
        dungeonZoneId = DungeonZoneId,
    });

    internal void ReportHealth() => Send(new SC_PartyMemberHPUpdate
    {
        updatedCharacter =
        [
            .. from member in Members
               where member.IsInZone
               let actor = member.Actor
               select new CharHPPosition { charGuId = member.Id, currentHP = actor.Record.currentHP, maxHP = actor.Record.maxHP, pos = actor.Spot },
        ],
    });

    CharacterDisplay Describe(PartySeat seat)
    {
        var info = seat.Character.Info;
        var actor = seat.Player is { IsInZone: true } member ? member.Actor : null;
        return new()
        {
            partyMemberIdx = _seats.IndexOf(seat),
            characterId = info.characterId,
            charGuId = info.id,
            name = info.name,
            level = info.level,
            zoneId = actor?.Zone.Id ?? 0,
            currentHP = actor?.Record.currentHP ?? info.curHP,
            // Max HP is not saved: members outside of a zone are shown with full HP.
            maxHP = actor?.Record.maxHP ?? info.curHP,
            pos = actor?.Spot ?? default,
        };
    }
}
