using VYRShareLib;

namespace LocalServer;

/// <summary>A party. It lives in memory, and all its members are in play: who goes offline has left it. Only who is cut off may come back within a minute.</summary>
public sealed class PlayerParty
{
    public const int MostMembers = 4;

    internal PlayerParty(int id, Player founder) => (Id, Leader) = (id, founder);

    public int Id { get; }
    public Player Leader { get; internal set; }

    /// <summary>In the order of joining; none once the party has ended. Some may be between two zones.</summary>
    public IReadOnlyList<Player> Members => Seats;
    public ePartyItemDistribution Rule { get; internal set; } = ePartyItemDistribution.Sequence;

    /// <summary>The zone of the dungeon that the party has opened, or 0.</summary>
    public int DungeonZoneId { get; private set; }

    internal List<Player> Seats { get; } = [];

    /// <summary>How many finds were handed out in turn.</summary>
    internal int Turn { get; set; }

    /// <summary>Opens the party's dungeon, or closes it with 0, and tells the members.</summary>
    public void SetDungeon(int zoneId)
    {
        DungeonZoneId = zoneId;
        Announce(ePartyInfoType.DungeonZoneId);
    }

    /// <summary>Reaches those who stand in a zone. The others are told the whole party when they arrive.</summary>
    public void Send(IPacket message)
    {
        foreach (var member in Seats)
        {
            if (member.IsAround) member.Send(message);
        }
    }

    public Party Describe() => new()
    {
        partyId = Id,
        itemDistribution = Rule,
        isPrivate = true,
        leaderName = Leader.Name,
        charDisplayList = Seats.ConvertAll(Describe),
        dungeonZoneId = DungeonZoneId,
    };

    internal PartyDisplayPublic DescribeToStrangers() => new()
    {
        partyId = Id,
        itemDistribution = Rule,
        dungeonZoneId = DungeonZoneId,
        isPrivate = true,
        leaderName = Leader.Name,
        leaderLevel = Leader.Character.Info.level,
        leaderCharId = Leader.Character.Info.characterId,
        count = Seats.Count,
    };

    /// <summary>Every notice repeats the dungeon: one without it closes the dungeon for the client.</summary>
    internal void Announce(ePartyInfoType what, Player? about = null) => Send(new SC_PartyInfoChange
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
            .. from member in Seats
               where member.IsInZone
               let actor = member.Actor
               select new CharHPPosition { charGuId = member.Id, currentHP = actor.Record.currentHP, maxHP = actor.Record.maxHP, pos = actor.Spot },
        ],
    });

    CharacterDisplay Describe(Player member)
    {
        var (info, actor) = (member.Character.Info, member.IsInZone ? member.Actor : null);
        return new()
        {
            partyMemberIdx = Seats.IndexOf(member),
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
