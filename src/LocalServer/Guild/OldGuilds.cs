/*
 * Fills a server group with ready-made guilds. Found walks the Charters, has Settle create each
 * master's account and character, founds the guild with him and lets Fill add members,
 * contributions and join dates. Nothing is left to chance: a running number, counted through the
 * seats in list order, fixes each new resident's name and feeds his level and other values. CardOf
 * works the masters' names out again to find their temper, so changing the name lists, or the
 * order or sizes of the Charters, breaks that match for characters already saved.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The guilds that a server group has before its first player comes, and the residents who make them up.</summary>
public static class OldGuilds
{
    const int Starhollow = 1, Fountain = 1, Classes = 4;

    /// <param name="Mood">How its master answers; none for a guild that is open to all.</param>
    /// <param name="Known">Members from the roster.</param>
    sealed record Charter(string Name, int Level, int Size, Temper? Mood, string Introduction, params string[] Known);

    /// <summary>
    /// Number 13 gives Beginnings[1] and Endings[(1 + 1) % 9], so "Beldor". The Charters have 99
    /// seats; beyond 108 the names would repeat and Settle would turn those seats away.
    /// </summary>
    static readonly string[] Beginnings = ["Al", "Bel", "Cor", "Dun", "El", "Fen", "Gal", "Har", "Is", "Lor", "Mer", "Tor"];
    static readonly string[] Endings = ["stan", "mara", "dor", "wyn", "ric", "iel", "bert", "enna", "mund"];

    /// <summary>The list shows the youngest guild first, so these are founded from the last to the first.</summary>
    static readonly Charter[] Charters =
    [
        new("Starfall", 5, 5, null, "Everyone is welcome by our fire. We hunt in the evenings.", "Dalia", "Maren"),
        new("Wardens", 8, 6, Temper.Willing, "We keep the pass open. Knock, and the master will see you.", "Aldric", "Garrick"),
        new("Thorns", 6, 4, Temper.Refusing, "We have all the friends we need."),
        new("Hearth", 1, 20, null, "A warm house, and every chair is taken."),
        new("Owls", 3, 3, Temper.Silent, "We read our letters when the moon is full."),
        new("별빛기사단", 7, 5, Temper.Willing, "함께 성장할 길드원을 찾습니다. 매일 출석!", "Ivor"),
        new("Larks", 2, 3, null, "Early risers and first adventures.", "Liora"),
        new("Harbor", 4, 4, Temper.Willing, "Traders, crafters and one very old sailor."),
        new("Arrows", 3, 3, null, "Archers preferred, good company required."),
        new("바람고개", 4, 3, null, "초보 환영. 편하게 들어오세요."),
        new("Barrow", 5, 4, Temper.Willing, "The crypt, every week, until it is empty."),
        new("Carvers", 2, 3, null, ""),
        new("Farwind", 6, 4, Temper.Willing, "From Dewmeadow to the dragon's dream."),
        new("Yarrow", 1, 2, null, "Herbs, tea and no hurry."),
        new("Marrow", 3, 3, Temper.Refusing, "Veterans only."),
        new("Stargaze", 2, 3, null, "We count the falling stars."),
        new("Ironoak", 9, 6, Temper.Willing, "The castle will be ours."),
        new("Embers", 4, 3, null, "Small, but still burning."),
        new("은하수", 2, 2, Temper.Willing, "조용히 사냥하는 길드입니다."),
        new("Foxglove", 1, 2, null, "New guild, new friends."),
        new("Anvil", 3, 3, Temper.Willing, "One more enchant. Just one."),
        new("Moonwell", 2, 2, null, ""),
        new("Tidings", 1, 2, Temper.Willing, "We bring the news."),
        new("Lanterns", 2, 2, null, "Nobody walks Shadewood alone."),
        new("Nomads", 1, 2, null, "Here today."),
    ];

    /// <summary>Founds those that are missing. One whose name, or whose master's name, a player has taken is left out.</summary>
    public static void Found(GameServer server, int serverGroupId)
    {
        // A group where a resident already leads a guild is left as it stands, so a repeated call
        // does not refill it.
        if (server.Guilds.On(serverGroupId).Any(guild => GuildResidents.IsResident(server, guild.Record.masterCharGuId))) return;
        for (var index = Charters.Length - 1; index >= 0; index--)
        {
            var charter = Charters[index];
            if (server.Guilds.Find(serverGroupId, charter.Name) is null && Settle(server, serverGroupId, FirstNumber(index), charter, 0) is { } master)
                Fill(server, server.Guilds.Found(master, charter.Name, EmblemOf(index, charter.Level)), index);
        }
    }

    /// <summary>
    /// Only seat 0 of each charter is compared, so ordinary members, like masters of open guilds,
    /// come out as Willing. Thorns starts at number 11, which gives "Tordor", and he is Refusing.
    /// </summary>
    internal static ResidentCard CardOf(UserCharacter character) => new(character.name!, character.characterId, character.level, Starhollow, Fountain)
    {
        IsPlaying = false,
        Temper = Charters.Where((_, index) => NameOf(FirstNumber(index)) == character.name).FirstOrDefault()?.Mood ?? Temper.Willing,
    };

    /// <summary>
    /// The first four guilds start at 0, 5, 11 and 15.
    /// </summary>
    static int FirstNumber(int index) => Charters.Take(index).Sum(charter => charter.Size);

    /// <summary>Each of the first 108 numbers gives another pair.</summary>
    static string NameOf(int number) => Beginnings[number % Beginnings.Length] + Endings[(number / Beginnings.Length + number % Beginnings.Length) % Endings.Length];

    /// <summary>
    /// Counts back from the last emblem open at this level: index 0 takes the last, index 7 the
    /// eighth from the end, index 8 the last again. Too few open emblems would throw, so level 2
    /// must open eight for Stargaze and Lanterns.
    /// </summary>
    static long EmblemOf(int index, int level) =>
        ServerTables.All.loaderGuild.GetGuildEmblemDic().Where(emblem => emblem.Value.unlockLevel <= level).ToArray() is var open ? open[^(1 + index % 8)].Key : 0;

    static void Fill(GameServer server, SavedGuild guild, int index)
    {
        var (charter, record) = (Charters[index], guild.Record);
        // Seat 0 is the master, settled before the founding. A seat whose name is taken stays
        // empty, and the later ones keep their positions.
        for (var seat = 1; seat < charter.Size; seat++)
        {
            var position = seat switch { 1 => eGuildMemberPosition.ViceMaster, 2 => eGuildMemberPosition.Manager, _ => eGuildMemberPosition.Member };
            if (Settle(server, guild.ServerGroupId, FirstNumber(index), charter, seat) is { } member) server.Guilds.Enrol(guild, member, position);
        }
        foreach (var known in charter.Known.Select(name => server.Residents.Find(guild.ServerGroupId, name)).OfType<Resident>())
        {
            if (server.Guilds.Listing(known.Player.Id) is null) server.Guilds.Enrol(guild, known.Player.Character, eGuildMemberPosition.Member);
        }
        (record.introduce, record.notice) = (charter.Introduction, "Attend every day: the more of us do, the richer tomorrow's gift.");
        (record.joinAcceptType, record.lastAttendCount) = (charter.Mood is null ? GuildJoining.OpenToAll : default, guild.Roll.Count);

        // Enough for its level and a little more, with the older members having done most.
        var points = ServerTables.All.loaderGuild.GetAccumContribute(charter.Level) + charter.Level * charter.Level * (200 + index * 11);
        // The sum of the weights n down to 1. Four members make 10 shares, of which they get 4, 3,
        // 2 and 1.
        var shares = guild.Roll.Count * (guild.Roll.Count + 1) / 2;
        foreach (var (seat, member) in guild.Roll.Index())
        {
            server.Guilds.Contribute(guild, member, points * (guild.Roll.Count - seat) / shares);
            member.weekContribute = member.accumContribute % 7 * 100;
            // The first on the roll joined 90 days back and each next one 3 days later, so a roll
            // beyond 31 would reach into the future.
            member.regDate = member.joinDate = member.joinDate.AddDays(seat * 3 - 90);
        }
    }

    /// <summary>Makes a resident's account and character, but no mind: that comes when it is first woken.</summary>
    static SavedCharacter? Settle(GameServer server, int serverGroupId, int firstNumber, Charter charter, int seat)
    {
        var (accounts, number) = (server.Servers.Accounts, firstNumber + seat);
        var name = NameOf(number);
        // The name is checked first, so a taken one opens no account.
        if (accounts.FindCharacter(serverGroupId, name) is not null || accounts.Open($"{AccountStore.ResidentPrefix}{serverGroupId}:{name}") is not { } account) return null;
        // The master of Starfall, number 0, gets 12 + 20 = 32. The last seat of Hearth would fall
        // below zero and is raised to 3.
        var level = (short)Math.Max(3, 12 + charter.Level * 4 - seat * 2 - number % 3);
        // The character id runs from 1 to 4. StyleId is at most 32 * 3 + 5 = 101, which fits a
        // byte.
        var card = new ResidentCard(name, 1 + number % Classes, level, Starhollow, Fountain) { StyleId = (byte)(32 * (1 + number % 3) + 1 + number % 5) };
        var character = card.MakeCharacter(account, serverGroupId);
        character.FightsWon = number % 3 == 0 ? level * (number % 7) : 0;
        // Between 20 and 4019 minutes ago: number 0 gives 20, number 21 gives 20 + 4137 % 4000 =
        // 157.
        character.Info.lastLogout = server.Clock.LocalNow.AddMinutes(-20 - number * 197 % 4000);
        account.Characters.Add(character);
        accounts.Save(account);
        return character;
    }
}
