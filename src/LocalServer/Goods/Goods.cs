using VYRShareLib;
using static VYRShareLib.SC_ItemObtain;

namespace LocalServer;

/// <summary>Gives and takes items, money and experience, saves the player, tells the client and reports the deeds. Currencies are items too.</summary>
public static partial class Goods
{
    public static void Give(Player player, eObtainType why, int itemId, long count = 1) => Give(player, why, [ItemStacks.Of(itemId, count)]);
    public static void Give(Player player, eObtainType why, IEnumerable<ItemIdCountPair> goods) => Give(player, why, ItemStacks.Of(goods));

    /// <summary>Pieces that someone held before keep their reforging, their lifetime and all else.</summary>
    public static void Give(Player player, eObtainType why, IEnumerable<Item> pieces) => Give(player, new SC_ItemObtain { obtainType = why }, pieces);

    /// <param name="notice">with what only the caller knows, such as the monster that dropped it</param>
    public static void Give(Player player, SC_ItemObtain notice, IEnumerable<ItemIdCountPair> goods) => Give(player, notice, ItemStacks.Of(goods));

    /// <summary>It cannot fail: what does not fit goes by mail. Only experience may be below 0.</summary>
    /// <param name="news">what the client gets in place of the notice</param>
    /// <param name="mayOverflow">for what cannot wait in the mail: it goes into the bag even when that is full</param>
    public static void Give(Player player, SC_ItemObtain notice, IEnumerable<Item> pieces, IPacket? news = null, bool mayOverflow = false)
    {
        List<Item> all = [.. pieces.Where(piece => piece.count != 0)];
        List<Item> mailed = [];
        if (all.Find(piece => !piece.Row.IsExp() && piece.count < 0) is { } wrong)
            throw new ArgumentException($"{wrong.count} of item {wrong.itemId} cannot be given");
        var gains = new OrderedDictionary<Item, long>();
        foreach (var piece in all)
        {
            piece.mythOpt ??= MythSkills.Draw(player.Server, piece.Row);
            if (piece.Row.IsCurrency)
            {
                CurrencyBalances.Gain(player, piece.Row, piece.count, notice);
                continue;
            }
            var left = player.Backpack.Put(piece, gains, mayOverflow || IsAwaited(piece));
            if (left > 0)
                mailed.Add(piece.Piece(left));
        }
        if (mailed.Count > 0)
        {
            MailSender.SendOverflow(player.Server, player.Character, mailed);
            notice.result = eCommonResult.FullBackpackAndSendMail;
        }
        AddGains(notice, gains);
        notice.exp = player.Character.Info.exp;
        notice.totalSP = player.Character.Info.totalSP;
        player.Save();
        player.SendInventoryUpdate(news ?? notice);
        // What went by mail is gained when it is fetched.
        foreach (var piece in all.Where(piece => piece.Row.IsCurrency && piece.count > 0))
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Gained, piece.itemId, piece.count);
        foreach (var gain in notice.gainItems)
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Gained, gain.itemId, gain.count);

        // A quest cannot go on without what it counts.
        bool IsAwaited(Item piece) => player.Backpack.FreePlaces == 0 && QuestCounting.IsAwaited(player, piece.itemId);
    }

    /// <summary>The items of a reward group for the player's class. Its buffs, skills and awakenings are the caller's to give.</summary>
    public static List<ItemIdCountPair> Reward(Player player, int rewardGroupId, long times = 1) =>
        Reward(player.Character.Info.characterId, rewardGroupId, times);

    /// <summary>The same for a character's row, which says its class.</summary>
    public static List<ItemIdCountPair> Reward(int characterId, int rewardGroupId, long times = 1) =>
        [
            .. ServerTables.All.GetRewardbyType(rewardGroupId, ClassOf(characterId), eRewardType.Item)
                .Select(row => new ItemIdCountPair(row.rewardId, row.rewardCount * times)),
        ];

    /// <summary>Rolls what a monster or a field object leaves to a player's character, with its luck.</summary>
    public static List<ItemIdCountPair> Drops(Actor finder, Actor source)
    {
        List<DropItemGroup> rows = [];
        var random = source.Zone.Server.Random;
        var dropRate = finder.Ai.CalcDropRate();
        ServerTables.All.loaderDropItem.GetDropItems(random, source.Row.GetDropGroup(), dropRate, ref rows, finder.Row.GetBaseClassType(), isCheatDrop: false);
        return rows.ConvertAll(row => new ItemIdCountPair(row.itemId, random.Next(row.amountMin, Math.Max(row.amountMin, row.amountMax) + 1)));
    }

    /// <summary>For requests that are refused with a full bag and send no mail.</summary>
    public static bool Fits(Player player, IEnumerable<ItemIdCountPair> goods) => Fits(player, ItemStacks.Of(goods));
    public static bool Fits(Player player, IEnumerable<Item> pieces) => player.Backpack.Fits(pieces.Where(piece => !piece.Row.IsCurrency));

    public static eCharacterClassType ClassOf(Player player) => ClassOf(player.Character.Info.characterId);

    static eCharacterClassType ClassOf(int characterId) => ServerTables.All.GetCharacterStatData(characterId)!.Base!.characterClass;

    internal static void Register(GameServer server)
    {
        server.Selecting += (player, _) => player.ClearPendingInventoryUpdates();
        server.World.Entering += (player, _) => server.AfterReply(player.RemovePendingCharacterCurrencies);
        server.World.Spawned += player => player.SendPendingInventoryUpdates();
    }

    /// <summary>The client lines the gains up with the stacks: one for each item that stacks, and one for each other piece.</summary>
    static void AddGains(SC_ItemObtain notice, OrderedDictionary<Item, long> gains)
    {
        foreach (var (stack, count) in gains)
        {
            notice.items.Add(stack.Clone());
            var same = stack.Row.stackType == eItemStackType.Stackable ? notice.gainItems.Find(gain => gain.itemId == stack.itemId) : null;
            if (same is null)
                notice.gainItems.Add(new ItemIdCountPair(stack.itemId, count));
            else
                same.count += count;
        }
    }
}
