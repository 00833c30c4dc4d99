using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Two cheaters send forged requests next to an honest player, who sometimes leads their guild or party.</summary>
public sealed class BadClientTests : ServerTest
{
    /// <summary>
    /// Numbers of request classes and of requests in a round. The classes of a round have adjacent ids, because such requests often build on each other,
    /// as an offer and its confirmation do.
    /// </summary>
    const int KindsInARound = 12, RequestsInARound = 150;

    /// <summary>Requests that may give goods for free, but nothing more if the client sends the same request again.</summary>
    static readonly Type[] Rewards =
    [
        typeof(CS_QuestReward), typeof(CS_AchievementReward), typeof(CS_AchievementActivityReward), typeof(CS_CollectionReward), typeof(CS_GuildQuestReward),
        typeof(CS_WebEventAttenanceReward), typeof(CS_WebEventAttenance7daysReward), typeof(CS_WebEventLevelReward), typeof(CS_OnTimeEventReward),
        typeof(CS_WebEventBingoReward), typeof(CS_WishEventReward), typeof(CS_Characrer_Create), typeof(CS_Manor_Tax_Divide), typeof(CS_SiegeGuildDistApply),
        typeof(CS_GuildCommand), typeof(CS_WebEventItemRestoreReward),
    ];

    /// <summary>Requests that only move goods, perhaps for a fee, and so must not create any.</summary>
    static readonly Type[] Moves =
    [
        typeof(CS_ItemMoveSlot), typeof(CS_ItemEquip), typeof(CS_MailRecvItems), typeof(CS_ItemTrade_Apply), typeof(CS_AuctionItemSell),
        typeof(CS_AuctionItemSellCancel), typeof(CS_AuctionItemSellCalculate),
    ];

    /// <summary>Results of requests that the server carries out, even if an attempt fails. With any other result, no goods may change.</summary>
    static readonly eCommonResult[] Outcomes =
    [
        eCommonResult.Success, eCommonResult.EnchantFail, eCommonResult.EnchantFailButProtected, eCommonResult.PetAwakenFail, eCommonResult.CostumeMixFail,
        eCommonResult.FullBackpackAndSendMail,
    ];

    readonly List<string> _faults = [];
    readonly HashSet<Type> _granted = [];
    MessageFuzzer _fuzzer = null!;
    int _names;

    public static TheoryData<int> Seeds => MessageFuzzer.Seeds(1);

    GameServer Game => Servers.Game;

    [Theory, MemberData(nameof(Seeds))]
    public void Forged_requests_in_a_zone_bring_no_gain_and_rejected_ones_change_nothing(int seed)
    {
        Begin(seed);
        var kinds = Messages.Requests.Select(request => request.GetType()).Where(Game.Answers).ToList();
        var first = _fuzzer.Random.Next(KindsInARound);
        foreach (var neighbours in kinds.Skip(first).Concat(kinds.Take(first)).Chunk(KindsInARound))
            Round(neighbours, kinds);
        TestContext.Current.SendDiagnosticMessage($"Never granted: {string.Join(' ', kinds.Except(_granted).Select(kind => kind.Name))}");
        End();
        Assert.True(_granted.Count > kinds.Count / 2, $"Only {_granted.Count} kinds of requests were ever granted: the forgeries are too poor to prove anything");
    }

    [Theory, MemberData(nameof(Seeds))]
    public void Forged_requests_outside_a_zone_do_not_affect_other_players(int seed)
    {
        Begin(seed);
        var honest = Arrive(new Place(1, new Vector3(104, 0, 62)));
        var before = new Holdings(Game, honest.Player.Account);
        Func<ScriptedClient>[] doors = [() => Connect(Servers.Login.Port), () => Connect(Servers.Game.Port), SignIn, () => EnterLobby(NewName()), Choose];
        foreach (var door in doors)
        {
            var rogue = door();
            foreach (var kind in Messages.Requests.Select(request => request.GetType()))
            {
                for (var i = 0; i < 3; i++)
                {
                    if (rogue.IsClosed)
                        rogue = door();
                    Send(rogue, i == 0 ? (IPacket)Activator.CreateInstance(kind)! : _fuzzer.Forge(kind));
                }
            }
            rogue.Cut();
        }
        Assert.False(honest.IsClosed);
        Assert.Empty(before.MoreThan(new Holdings(Game, honest.Player.Account)));
        End();

        ScriptedClient SignIn()
        {
            var client = Connect(Servers.Login.Port);
            client.Send(Login(NewName()));
            return client;
        }

        ScriptedClient Choose()
        {
            var client = EnterLobby(NewName());
            client.Send(new CS_Character_Select { charGuId = Create(client, NewName()).id });
            return client;
        }
    }

    void Begin(int seed)
    {
        _fuzzer = new MessageFuzzer(seed) { Now = Servers.Clock.LocalNow };
        Servers.Options.HasLiveEvents = true;
    }

    /// <summary>Restarts the server, which must be able to read all that it has stored, and fails if any fault was recorded.</summary>
    void End()
    {
        Restart();
        _faults.AddRange(Lines.Where(line => line.Contains("is left as it is")));
        Assert.True(_faults.Count == 0, string.Join("\n\n", _faults.DistinctBy(fault => fault.Split(' ')[0])));
    }

    void Round(Type[] neighbours, List<Type> all)
    {
        var place = _fuzzer.Any([Place.AtSpawner(1), Place.AtSpawner(1), Place.AtSpawner(2)]) with { Scatter = 0 };
        var honest = Arrive(place);
        ScriptedClient[] rogues = [Arrive(place), Arrive(place)];
        Servers.Run(() => Settle(honest.Player, rogues[0].Player, rogues[1].Player));
        List<Account> accounts = [.. rogues.Select(rogue => rogue.Player.Account)];
        for (var i = 0; i < RequestsInARound; i++)
        {
            var who = _fuzzer.Random.Next(2);
            // Replaces a disconnected rogue, and soon also one between two zones, where the server handles hardly any request.
            if (rogues[who].IsClosed || (rogues[who].Player is not { IsInWorld: true } && _fuzzer.Random.Next(4) == 0))
            {
                rogues[who].Cut();
                rogues[who] = Arrive(place);
                accounts[who] = rogues[who].Player.Account;
            }
            foreach (var client in rogues.Append(honest).Where(client => i % 5 == 0 && client.Player is { IsInZone: true }))
                Overhear(client.Player);
            Ask(rogues[who], _fuzzer.Forge(_fuzzer.Random.Next(10) == 0 ? _fuzzer.Any(all) : _fuzzer.Any(neighbours)));
            if (i % 5 == 0 && rogues.All(rogue => rogue is { IsClosed: false, Player.IsInWorld: true }))
            {
                foreach (var (asker, request) in new Errands(_fuzzer, rogues[who].Player, rogues[1 - who].Player).Any())
                    Ask(rogues.First(rogue => rogue.CharacterId == asker.Id),
                        _fuzzer.Random.Next(request.GetType().Name.Contains("Trade") ? 8 : 2) == 0 ? _fuzzer.Twist(request) : request);
            }
            if (i % 25 == 0)
                Servers.Step(_fuzzer.Any([0.05f, 0.5f, 3]));
            honest.Received.Clear();
        }
        Send(rogues[0], _fuzzer.Forge(_fuzzer.Any(neighbours)), isDamaged: true);
        foreach (var client in rogues.Append(honest))
            client.Cut();
        _faults.AddRange(Errors);
        Errors.Clear();

        void Ask(ScriptedClient rogue, IPacket request)
        {
            var isRewarded = Judge(rogue, request, accounts, honest.Player);
            if (!isRewarded)
                return;
            var isRewardedAgain = Judge(rogue, request, accounts, honest.Player);
            if (isRewardedAgain && request is not CS_Characrer_Create)
                _faults.Add($"{Messages.Describe(request)} is rewarded twice");
        }
    }

    /// <summary>Sends a request, and adds any exploit to <see cref="_faults"/>. False if the request gave no goods for free.</summary>
    bool Judge(ScriptedClient rogue, IPacket request, List<Account> rogues, Player honest)
    {
        var before = new Holdings(Game, rogues);
        var honestBefore = new Holdings(Game, honest.Account);
        var rights = RightsOf(honest);
        var replies = Send(rogue, request);
        var after = new Holdings(Game, rogues);
        var gains = after.MoreThan(before);
        var losses = before.MoreThan(after);
        var isRefused = replies.OfType<IReply>().Any(reply => !Outcomes.Contains(reply.Result));
        var isFree = gains.Count > 0 && losses.Count == 0 && !IsThrow(request);
        if (!isRefused)
        {
            // Counts a request as granted only with a reply: otherwise the server may have dropped it.
            if (replies.Count > 0 && !rogue.IsClosed)
                _granted.Add(request.GetType());
            _fuzzer.Heard.Hear(request);
        }

        if (isRefused && gains.Count + losses.Count > 0)
            Fault("is refused, and yet");
        else if (isFree && !Rewards.Contains(request.GetType()) && !IsGift(request))
            Fault("costs nothing");
        else if (gains.Count > 0 && Moves.Contains(request.GetType()))
            Fault("makes goods");
        if (request is not CS_AuctionItemBuy && honestBefore.MoreThan(new Holdings(Game, honest.Account)) is [var lost, ..])
            Fault($"takes {lost} from another");
        if (RightsOf(honest) != rights)
            Fault($"changes {rights} to {RightsOf(honest)}");
        return isFree;

        void Fault(string what) => _faults.Add($"{Messages.Describe(request)} {what}: gains [{string.Join(", ", gains)}], loses [{string.Join(", ", losses)}], "
            + $"hears {string.Join(", ", replies.Select(reply => $"{reply.GetType().Name} {(reply as IReply)?.Result}"))}");
    }

    /// <summary>Whether a coin is thrown into the fountain, which may return more gold than it cost.</summary>
    static bool IsThrow(IPacket request) => request is CS_FountainGetReward { requestType: eFountainRequestType.CoinThrow };

    static bool IsGift(IPacket request) => request is CS_BMBuy buy && ServerTables.All.loaderBMData.GetBMData(buy.type, buy.bmId) is { currencyAmount: 0 };

    List<IPacket> Send(ScriptedClient rogue, IPacket request, bool isDamaged = false)
    {
        _faults.AddRange(Errors);
        Errors.Clear();
        rogue.Received.Clear();
        rogue.SendRaw(isDamaged ? _fuzzer.Damage(request) : TcpPeer.Frame(request));
        _faults.AddRange(Errors.Where(error => !error.StartsWith("No feature")).Select(error => $"{Messages.Describe(request)}: {error}"));
        Errors.Clear();
        _fuzzer.Heard.Hear(rogue.Received.Where(message => message is not IReply reply || reply.Result == eCommonResult.Success));
        return rogue.Received;
    }

    /// <summary>Describes all that only the honest player may change.</summary>
    string RightsOf(Player honest)
    {
        var guild = Game.Guilds.Of(honest);
        var party = Game.Parties.Of(honest);
        var castle = Game.Castles.Find(1, 1)!.Record;
        return string.Join('|', honest.Name, honest.Character.Info.state, honest.Account.State, honest.IsInWorld, party is null || party.Leader == honest,
            guild?.Record.masterCharGuId, guild?.Record.notice, guild?.Record.introduce, guild?.Record.emblemId, guild?.Record.joinAcceptType,
            guild?.AllyIds.Count(), guild?.Members.Count(member => member.memberRank < (int)eGuildMemberPosition.Member),
            castle.guildId == guild?.Id ? (castle.taxRate, castle.accumGold >= 100_000) : null);
    }

    ScriptedClient Arrive(Place place)
    {
        var client = EnterZone(NewName(), place, _fuzzer.Any([1, 2, 3, 4]));
        Servers.Run(() => SampleInventory.Give(client.Player, _fuzzer));
        _fuzzer.Heard.Hear(client.Received);
        Overhear(client.Player);
        return client;
    }

    /// <summary>Founds guilds and a party, grants a castle and a manor, and moves one NPC of each kind next to the players.</summary>
    void Settle(Player honest, Player rogue, Player accomplice)
    {
        var guild = Game.Guilds.CreateGuild(honest.Character, NewName(), emblemId: 1);
        var rival = Game.Guilds.CreateGuild(accomplice.Character, NewName(), emblemId: 1);
        if (_fuzzer.Random.Next(4) > 0)
            Game.Guilds.Enrol(_fuzzer.Any([guild, rival]), rogue.Character, eGuildMemberPosition.Member);
        if (_fuzzer.Random.Next(2) == 0)
            Game.Parties.Add(Game.Parties.FormParty(honest), rogue);
        var castle = Game.Castles.Find(1, 1)!;
        Game.Castles.Grant(castle, _fuzzer.Any([guild, rival]));
        castle.Record.accumGold = 100_000;
        Game.Manors.Grant(Game.Manors.Find(1, 1)!, _fuzzer.Any([guild, rival]));
        _fuzzer.Heard.Hear(new[] { guild.Record, rival.Record });
        foreach (var name in (string[])[guild.Name, rival.Name])
            _fuzzer.Heard.Add("guildname", name);
        foreach (var npc in rogue.Zone.Actors.Where(actor => actor.Ai.GetNpcType() != eNPCType.None).DistinctBy(actor => actor.Record.characterId).ToList())
            npc.Put(rogue.Actor.Position, 0);
    }

    /// <summary>Adds a player's data to the values for forged requests, because cheaters may know the data of other players.</summary>
    void Overhear(Player player)
    {
        _fuzzer.Heard.Hear(new object[] { player.Character.Info, player.Character.Backpack.Take(40), player.Character.Quests, player.Character.Pets });
        _fuzzer.Heard.Add("charguid", player.Id);
        _fuzzer.Heard.Add("zid", _fuzzer.Any(player.Zone.Actors).Id);
    }

    string NewName() => $"Rogue{++_names}";
}
