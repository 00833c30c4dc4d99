using VYRShareLib;

namespace LocalServer;

/// <summary>A party. It lives in memory, and all its members are in play: who goes offline has left it. Only who is cut off may come back within a minute.</summary>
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

    /// <summary>In the order of joining; none once the party has ended.</summary>
    public IReadOnlyList<PartySeat> Seats => _seats;

    /// <summary>Those whose seats do not wait for them. Some may be between two zones.</summary>
    public IEnumerable<Player> Members => _seats.Select(seat => seat.Player).OfType<Player>();

    /// <summary>None while he is cut off.</summary>
    public Player? Leader => LeaderSeat.Player;

    public ePartyItemDistribution Rule { get; internal set; }

    /// <summary>The zone of the dungeon that the party has opened, or 0.</summary>
    public int DungeonZoneId { get; private set; }

    internal PartySeat LeaderSeat { get; set; }

    /// <summary>For how long nobody has fought, and the one whom the bots follow has stood still.</summary>
    internal int IdleSeconds { get; set; }

    /// <summary>How many finds were handed out in turn.</summary>
    internal int Turn { get; set; }

    /// <summary>Opens the party's dungeon, or closes it with 0, and tells the members.</summary>
    public void SetDungeon(int zoneId)
    {
        DungeonZoneId = zoneId;
        Announce(ePartyInfoType.DungeonZoneId);
    }

    /// <summary>Reaches those who stand in a zone. The others are told the whole party when they arrive.</summary>
    public void Send(IPacket message, Player? but = null)
    {
        foreach (var member in Members)
        {
            if (member.IsInWorld && member != but)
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

    /// <summary>Every notice repeats the dungeon: one without it closes the dungeon for the client.</summary>
    internal void Announce(ePartyInfoType what, PartySeat? about = null) => Send(new SC_PartyInfoChange
    {
        partyInfoType = what,
        itemDistribution = Rule,
        IsPrivate = true,
        targetName = about?.Name,
        updatedCharacter = about is null ? [] : [Describe(about)],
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
            maxHP = actor?.Record.maxHP ?? info.curHP,
            pos = actor?.Spot ?? default,
        };
    }
}
