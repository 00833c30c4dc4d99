using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>A hero who has some of everything. What the client knows of it is compared with what it would know after a new login.</summary>
public abstract class LostAnswerGame : ItemGame
{
    static readonly string[] Windows =
    [
        UIName.POPUP_INVENTORY, UIName.POPUP_CHARACTER_STATUS, UIName.WINDOW_SKILL_MANAGER, UIName.WINDOW_PET, UIName.WINDOW_QUEST, UIName.POPUP_COMMUNITY,
        UIName.WINDOW_MAIL_BOX, UIName.WINDOW_GUILD_MANAGE, UIName.WINDOW_BM_SHOP, UIName.WINDOW_CRAFT, UIName.WINDOW_MAP, UIName.WINDOW_COLLECTION,
    ];

    /// <summary>Results that tell of luck, and refuse nothing.</summary>
    static readonly eCommonResult[] Outcomes =
        [eCommonResult.EnchantFail, eCommonResult.EnchantFailButProtected, eCommonResult.PetAwakenFail, eCommonResult.CostumeMixFail, eCommonResult.FullBackpackAndSendMail];

    /// <summary>What the last login has told of the hero.</summary>
    protected SC_Character_Select Told { get; private set; } = null!;

    /// <param name="always">what is tried in every run, and whether its answer is lost</param>
    protected static TheoryData<string, bool> Choose(IEnumerable<string> all, (string, bool) always) =>
        Environment.GetEnvironmentVariable("ANSWERS") == "all" ? [.. all.SelectMany(static name => ((string, bool)[])[(name, false), (name, true)])] : [always];

    /// <summary>Fails where the client does not know what a new login would tell it.</summary>
    protected void Check(bool areAnswersLost, params IPacket[] requests)
    {
        var differences = Try(requests, areAnswersLost);
        Assert.True(differences.Count == 0, $"A login would change\n{string.Join('\n', differences)}");
    }

    protected static IPacket After(object? _, IPacket request) => request;

    protected static IPacket After(Action prepare, IPacket request)
    {
        prepare();
        return request;
    }

    /// <summary>Sends the requests, has their answers lost with the connection or not, and tells what a new login would change.</summary>
    List<string> Try(IPacket[] requests, bool areLost)
    {
        Pass(1);
        List<string> refusals = [];
        Pipe.Overhear = reply =>
        {
            if (reply is IReply { Result: not eCommonResult.Success and var why } && !Outcomes.Contains(why))
                refusals.Add($"{reply.GetType().Name} {why}");
        };
        Pipe.IsMute = areLost;
        foreach (var request in requests)
        {
            Assert.True(NetworkManager.Instance.SendPacket(request.Build(), request));
            Pass(0.3f);
            // Another request may be of the same kind.
            NetworkManager.Instance.InitPacketLock();
        }
        Pipe.IsMute = false;
        Pipe.Overhear = null;
        Assert.True(refusals.Count == 0, $"Refused: {string.Join(", ", refusals)}");
        if (areLost)
            CutLine();
        Pass(3);
        var seen = Look();
        StartClientAnew(() => Pipe.Overhear = message => Told = message as SC_Character_Select ?? Told);
        return ClientState.Differences(seen, Look());
    }

    /// <summary>Gold, gems, gear, pets, points, a guild, a friend, letters, something in the warehouse and something lost.</summary>
    protected void EnterRich(bool isInGuild = true)
    {
        EnterGrownTo(45);
        foreach (var (itemId, count) in ((int, int)[])[(Gold, 50_000_000), (Gems, 50_000), (Potion, 50), (Axe, 2), (Helm, 1), (Ring, 1)])
            Stage.Give(itemId, count);
        for (var pet = 1; pet <= 20; pet++)
            Stage.GivePet(pet, 5);
        Stage.Wear(RareAxe);
        Stage.Mail(Potion, 3);
        Stage.Mail(Gold, 500);
        Stage.Lose(Ring);
        Stage.BotGuilds();
        if (isInGuild)
        {
            Stage.FoundGuild("Oaks", 5);
            Stage.GuildMate("Mina");
        }
        Stage.Bot("Willa");
        Stage.Bot("Wanda");
        Send(new CS_ItemMoveSlot { slotTo = eInventoryType.Warehouse, npczId = Stage.Spawn(Keeper).Id, itemList = [Entry(Stage.Give(Staff))] });
        Pass(2);
        StartClientAnew(() => Pipe.Overhear = message => Told = message as SC_Character_Select ?? Told);
    }

    /// <summary>Some lists the client fetches only for their windows.</summary>
    List<string> Look()
    {
        foreach (var path in Windows)
        {
            UI.ShowUI(path, 0);
            Pass(0.5f);
            UI.HideUI(path);
            Frames(3);
        }
        if (GuildManager.instance.MyGuild is not null)
        {
            ZonePacketHandler.Send_GuildQuestList();
            ZonePacketHandler.SendGetGuildMemberList();
        }
        if (SiegeManager.instance.GetTodayOpenSiege() is [_, ..])
            ZonePacketHandler.Send_CS_SIEGE_BID_RANKING(true);
        for (var tab = 1; tab <= 5; tab++)
            Send(new CS_BMItemList { type = tab });
        Send(new CS_ItemWareHouse_List());
        Pass(1);
        return ClientState.Read();
    }
}
