/*
 * Fills a server group with ready-made guilds led and staffed by bots, working from the fixed
 * Charters table. CreateGuilds walks the table, creates each guild's master, then adds members,
 * texts and contribution in that order, since the later steps read the finished roster. No random
 * numbers are used: a bot's name, class, level, looks and records follow from its guild's index
 * and its seat, joined into one running number. ProfileOf later recognises a master by recomputing
 * that name, so reordering the table or changing a Size shifts the names of later guilds and
 * breaks the match with bots already saved.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Creates the bot guilds of a server group, with their members.</summary>
public static class BotGuilds
{
    /// <summary>
    /// Starhollow and Fountain are the zone and spawner put in each bot's profile. Class numbers
    /// run from 1 to Classes, and EmblemOf picks among the last UsedEmblems unlocked emblems.
    /// </summary>
    const int Starhollow = 1, Fountain = 1, Classes = 4, UsedEmblems = 8;

    /// <param name="AnswerToApplicants">how the master answers applications; null if anyone may join</param>
    /// <param name="Known">names of further members, from <see cref="BotRoster"/>; not counted in <paramref name="Size"/></param>
    sealed record Charter(string Name, int Level, int Size, BotAttitude? AnswerToApplicants, Words Introduction, params string[] Known);

    /// <summary>A bot guild's introduction or notice, in each language of the game.</summary>
    sealed record Words(string Korean, string English, string Chinese)
    {
        public static readonly Words None = new("", "", "");

        /// <summary>
        /// The language is matched by its native name. Any value other than the Korean and Chinese
        /// ones gives English.
        /// </summary>
        public string In(string language) => language switch { "한국어" => Korean, "中文" => Chinese, _ => English };
    }

    /// <summary>
    /// NameOf depends on the order and length of both lists. Changing either renames bots, so saved
    /// ones would no longer be found by name.
    /// </summary>
    static readonly string[] Beginnings = ["Al", "Bel", "Cor", "Dun", "El", "Fen", "Gal", "Har", "Is", "Lor", "Mer", "Tor"];
    static readonly string[] Endings = ["stan", "mara", "dor", "wyn", "ric", "iel", "bert", "enna", "mund"];

    static readonly Words Notice = new("매일 출석하세요. 많이 모일수록 내일의 선물이 커집니다.", "Check in every day: the more of us do, the richer tomorrow's gift.",
        "请每天签到：来的人越多，明天的礼物越丰厚。");

    /// <summary>The bot guilds, in the order of the guild list.</summary>
    static readonly Charter[] Charters =
    [
        new("Starfall", 5, 5, null, new("누구나 우리 모닥불 곁에 앉으세요. 저녁마다 사냥합니다.", "Everyone is welcome by our fire. We hunt in the evenings.", "篝火旁欢迎每一个人。我们晚上打怪。"), "Dalia", "Maren"),
        new("Wardens", 8, 6, BotAttitude.Willing, new("고개를 지킵니다. 문을 두드리면 길드장이 맞이합니다.", "We keep the pass open. Knock, and the master will see you.", "我们守护隘口。敲敲门，会长就会见你。"), "Aldric", "Garrick"),
        new("Thorns", 6, 4, BotAttitude.Refusing, new("친구는 이미 충분합니다.", "We have all the friends we need.", "朋友已经够多了。")),
        new("Hearth", 1, 20, null, new("따뜻한 집입니다. 빈 의자는 없습니다.", "A warm house, and every chair is taken.", "温暖的家，只是座无虚席。")),
        new("Owls", 3, 3, BotAttitude.Silent, new("편지는 보름달이 뜨면 읽습니다.", "We read our letters when the moon is full.", "满月之夜才读来信。")),
        new("별빛기사단", 7, 5, BotAttitude.Willing, new("함께 성장할 길드원을 찾습니다. 매일 출석!", "Looking for members to grow with. Check in every day!", "寻找一起成长的伙伴，每天签到！"), "Ivor"),
        new("Larks", 2, 3, null, new("일찍 일어나 첫 모험을 떠납니다.", "Early risers and first adventures.", "早起的鸟儿，初次的冒险。"), "Liora"),
        new("Harbor", 4, 4, BotAttitude.Willing, new("상인과 장인, 그리고 아주 늙은 뱃사람 하나.", "Traders, crafters and one very old sailor.", "商人、工匠，还有一位很老的水手。")),
        new("Arrows", 3, 3, null, new("궁수 우대, 좋은 사람 필수.", "Archers preferred, good company required.", "弓箭手优先，人品要好。")),
        new("바람고개", 4, 3, null, new("초보 환영. 편하게 들어오세요.", "Newcomers welcome. Just walk in.", "欢迎新手，随意加入。")),
        new("Barrow", 5, 4, BotAttitude.Willing, new("매주 묘실에 갑니다. 텅 빌 때까지.", "The crypt, every week, until it is empty.", "每周都去墓室，直到清空为止。")),
        new("Carvers", 2, 3, null, Words.None),
        new("Farwind", 6, 4, BotAttitude.Willing, new("이슬벌에서 용의 꿈까지.", "From Dewmeadow to the dragon's dream.", "从露原到龙之梦。")),
        new("Yarrow", 1, 2, null, new("약초와 차, 그리고 느긋함.", "Herbs, tea and no hurry.", "草药、茶，不慌不忙。")),
        new("Marrow", 3, 3, BotAttitude.Refusing, new("숙련자만 받습니다.", "Veterans only.", "只收老手。")),
        new("Stargaze", 2, 3, null, new("별똥별을 셉니다.", "We count the falling stars.", "我们数流星。")),
        new("Ironoak", 9, 6, BotAttitude.Willing, new("성은 우리 것이 됩니다.", "The castle will be ours.", "城堡将属于我们。")),
        new("Embers", 4, 3, null, new("작지만 아직 타오릅니다.", "Small, but still burning.", "虽小，仍在燃烧。")),
        new("은하수", 2, 2, BotAttitude.Willing, new("조용히 사냥하는 길드입니다.", "We hunt, and say little.", "安静打怪的公会。")),
        new("Foxglove", 1, 2, null, new("새 길드, 새 친구.", "New guild, new friends.", "新公会，新朋友。")),
        new("Anvil", 3, 3, BotAttitude.Willing, new("강화 한 번만 더. 딱 한 번만.", "One more enchant. Just one.", "再强化一次，就一次。")),
        new("Moonwell", 2, 2, null, Words.None),
        new("Tidings", 1, 2, BotAttitude.Willing, new("소식을 전합니다.", "We bring the news.", "我们带来消息。")),
        new("Lanterns", 2, 2, null, new("그늘숲에서는 아무도 혼자 걷지 않습니다.", "Nobody walks Shadewood alone.", "在暗林，没有人独行。")),
        new("Nomads", 1, 2, null, new("오늘은 여기에.", "Here today.", "今日在此。")),
    ];

    /// <summary>Creates the bot guilds unless the server group already has some.</summary>
    public static void CreateGuilds(GameServer server, int serverGroupId)
    {
        // A single guild led by a bot is enough to stop. A charter added to the table later
        // therefore does not reach a group that already has bot guilds.
        if (server.Guilds.On(serverGroupId).Any(guild => GuildBots.IsBot(server, guild.Record.masterCharGuId)))
            return;
        // Creates the guilds in reverse order, because the guild list begins with the newest.
        for (var index = Charters.Length - 1; index >= 0; index--)
        {
            var charter = Charters[index];
            // A guild whose name is taken is skipped, but its bot numbers stay reserved, because
            // FirstNumber counts the table and not the guilds created.
            if (server.Guilds.Find(serverGroupId, charter.Name) is not null)
                continue;
            // The master takes seat 0 and must exist before CreateGuild. Without one, the whole
            // guild is left out.
            var master = CreateMember(server, serverGroupId, index, seat: 0);
            if (master is null)
                continue;
            var guild = server.Guilds.CreateGuild(master, charter.Name, EmblemOf(index, charter.Level));
            // Must come before the next two calls: FillRecord counts the roster, and
            // ShareContribution divides the points among it.
            AddMembers(server, guild, index);
            FillRecord(server, guild, charter);
            ShareContribution(server, guild, index);
        }
    }

    /// <summary>
    /// Rebuilds a profile from a saved character. The attitude comes from the charter whose master
    /// has this name; ordinary members, and masters of guilds open to all, fall back to Willing.
    /// </summary>
    internal static BotProfile ProfileOf(UserCharacter character) => new(character.name!, character.characterId, character.level, ZoneId: Starhollow, SpawnerId: Fountain)
    {
        IsPlaying = false,
        Attitude = Charters.Where((_, index) => MasterNameOf(index) == character.name).FirstOrDefault()?.AnswerToApplicants ?? BotAttitude.Willing,
    };

    static string MasterNameOf(int index) => NameOf(FirstNumber(index));

    /// <summary>
    /// Adds the sizes of the guilds before this one, so that each guild owns its own block of
    /// numbers. Starfall has 0 to 4, Wardens 5 to 10 and Thorns 11 to 14. All sizes together make
    /// 99, within the 108 names that NameOf can tell apart.
    /// </summary>
    static int FirstNumber(int index) => Charters.Take(index).Sum(charter => charter.Size);

    /// <summary>Builds the name of a bot from a number. The numbers 0 to 107 give different names.</summary>
    static string NameOf(int number) => Beginnings[number % Beginnings.Length] + Endings[(number / Beginnings.Length + number % Beginnings.Length) % Endings.Length];

    /// <summary>
    /// Counts back from the last emblem unlocked at this level, so that neighbouring guilds differ:
    /// index 0 takes the last, index 7 the eighth from the end, and index 8 the last again. At
    /// least that many emblems must be unlocked, or the index is out of range.
    /// </summary>
    static long EmblemOf(int index, int level)
    {
        var unlocked = ServerTables.All.loaderGuild.GetGuildEmblemDic().Where(emblem => emblem.Value.unlockLevel <= level).ToArray();
        return unlocked[^(1 + index % UsedEmblems)].Key;
    }

    static void AddMembers(GameServer server, SavedGuild guild, int index)
    {
        var charter = Charters[index];
        // Starts at 1 because the master already holds seat 0. A seat whose bot cannot be created
        // stays empty, so the roster can end up smaller than Size.
        for (var seat = 1; seat < charter.Size; seat++)
        {
            var position = seat switch { 1 => eGuildMemberPosition.ViceMaster, 2 => eGuildMemberPosition.Manager, _ => eGuildMemberPosition.Member };
            var member = CreateMember(server, guild.ServerGroupId, index, seat);
            if (member is not null)
                server.Guilds.Enrol(guild, member, position);
        }
        // OfType drops the names for which no bot was found. A bot that is already on some guild's
        // roster stays there.
        foreach (var known in charter.Known.Select(name => server.BotPlayers.Find(guild.ServerGroupId, name)).OfType<BotPlayer>())
        {
            if (server.Guilds.FindByRosterEntry(known.Player.Id) is null)
                server.Guilds.Enrol(guild, known.Player.Character, eGuildMemberPosition.Member);
        }
    }

    static void FillRecord(GameServer server, SavedGuild guild, Charter charter)
    {
        var language = server.Servers.Options.Language();
        guild.Record.introduce = charter.Introduction.In(language);
        guild.Record.notice = Notice.In(language);
        var isOpenToAll = charter.AnswerToApplicants is null;
        guild.Record.joinAcceptType = isOpenToAll ? GuildJoining.OpenToAll : GuildJoining.OnApproval;
        // Counts the whole roster as having attended, including the known bots that Size leaves
        // out.
        guild.Record.lastAttendCount = guild.Roster.Count;
    }

    static void ShareContribution(GameServer server, SavedGuild guild, int index)
    {
        var level = Charters[index].Level;
        // The second part grows with the square of the level and a little with the index, so
        // guilds of equal level differ. Starfall, at level 5 and index 0, gets 25 * 200 = 5000 on
        // top of the table's value.
        var points = ServerTables.All.loaderGuild.GetAccumContribute(level) + level * level * (200 + index * 11);
        // Adds up the members' shares of the points: the first of n members gets n shares, the last 1.
        var shares = guild.Roster.Count * (guild.Roster.Count + 1) / 2;
        foreach (var (seat, member) in guild.Roster.Index())
        {
            // Multiplies before dividing, because whole-number division of the shares alone would
            // give 0. In a roster of four there are 10 shares, and the members get 4, 3, 2 and 1
            // tenths of the points.
            server.Guilds.Contribute(guild, member, points * (guild.Roster.Count - seat) / shares);
            // Read after Contribute, and worked out from left to right: a total of 16 leaves 2,
            // which gives 200. The result lies between 0 and 600.
            member.weekContribute = member.accumContribute % 7 * 100;
            // Sets the join dates three days apart, beginning 90 days ago.
            member.joinDate = member.joinDate.AddDays(seat * 3 - 90);
            member.regDate = member.joinDate;
        }
    }

    /// <summary>Creates a member's account and character. Null if the name is taken or the account cannot be read.</summary>
    static SavedCharacter? CreateMember(GameServer server, int serverGroupId, int index, int seat)
    {
        var accounts = server.Servers.Accounts;
        var number = FirstNumber(index) + seat;
        var name = NameOf(number);
        // Checked before the account is opened, so that a character with the same name is left
        // alone.
        if (accounts.FindCharacter(serverGroupId, name) is not null)
            return null;
        // The prefix in the login id is what GuildBots.IsBot looks for. Without it the bot would
        // count as a real player.
        var account = accounts.Open($"{AccountStore.BotPrefix}{serverGroupId}:{name}");
        if (account is null)
            return null;
        // Derives the bot's level and looks from its number, so that they are always the same.
        var level = (short)Math.Max(3, 12 + Charters[index].Level * 4 - seat * 2 - number % 3);
        var hairStyle = 1 + number % 3;
        var hairColour = 1 + number % 5;
        var profile = new BotProfile(name, 1 + number % Classes, level, ZoneId: Starhollow, SpawnerId: Fountain)
        {
            StyleId = (byte)LoaderHairColor.GetId(hairStyle, hairColour),
        };
        var character = profile.MakeCharacter(account, serverGroupId);
        // Only every third number has wins at all, and a multiple of 21 has none either.
        character.FightsWon = number % 3 == 0 ? level * (number % 7) : 0;
        // The level is divided first, in whole numbers: level 32 gives 6, times 10 to 40. Bots
        // below level 5 get 0.
        character.OtherCurrencies[ServerTables.Constants.achievementPointItemId] = level / 5 * (10 + number % 4 * 10);
        // Spreads the logouts from 20 minutes to almost three days back. Number 20 gives 20 + 3940
        // = 3960 minutes, or 66 hours, which GuildBots then moves to 18 hours ago by adding two
        // whole days.
        character.Info.lastLogout = server.Clock.LocalNow.AddMinutes(-20 - number * 197 % 4000);
        account.Characters.Add(character);
        accounts.Save(account);
        return character;
    }
}
