using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Sends requests for a hero who owns some of everything, and compares the client's data with its data after a new login.</summary>
public abstract class LostReplyGame : ItemGame
{
    static readonly string[] Windows =
    [
        UIName.POPUP_INVENTORY, UIName.POPUP_CHARACTER_STATUS, UIName.WINDOW_SKILL_MANAGER, UIName.WINDOW_PET, UIName.WINDOW_QUEST, UIName.POPUP_COMMUNITY,
        UIName.WINDOW_MAIL_BOX, UIName.WINDOW_GUILD_MANAGE, UIName.WINDOW_BM_SHOP, UIName.WINDOW_CRAFT, UIName.WINDOW_MAP, UIName.WINDOW_COLLECTION,
    ];

    /// <summary>Results other than Success of requests that were carried out.</summary>
    static readonly eCommonResult[] Outcomes =
        [eCommonResult.EnchantFail, eCommonResult.EnchantFailButProtected, eCommonResult.PetAwakenFail,
            eCommonResult.CostumeMixFail, eCommonResult.FullBackpackAndSendMail];

    /// <summary>The hero's data from the last login.</summary>
    protected SC_Character_Select Told { get; private set; } = null!;

    /// <param name="always">The only case unless REPLIES=all: a request, and whether its reply is lost.</param>
    protected static TheoryData<string, bool> Choose(IEnumerable<string> all, (string, bool) always) =>
        Environment.GetEnvironmentVariable("REPLIES") == "all" ? [.. all.SelectMany(static name => ((string, bool)[])[(name, false), (name, true)])] : [always];

    /// <summary>Fails if a new login changes the client's data after <paramref name="requests"/>.</summary>
    protected void Check(bool areRepliesLost, params IPacket[] requests)
    {
        var differences = Try(requests, areRepliesLost);
        Assert.True(differences.Count == 0, $"A login would change\n{string.Join('\n', differences)}");
    }

    protected static IPacket After(object? _, IPacket request) => request;

    protected static IPacket After(Action prepare, IPacket request)
    {
        prepare();
        return request;
    }

    /// <summary>Sends the requests, loses the replies and the connection if <paramref name="areLost"/>, and returns the data that a new login changes.</summary>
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
            // The lock of a lost reply would block the next request of its class.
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

    /// <summary>Enters with gold, gems, gear, pets, points to spend, a guild, letters, an item in the warehouse and a lost item, next to two bots.</summary>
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

    /// <summary>Returns the client's data. Opens the windows first, because the client requests some lists only for them.</summary>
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
