using VYRShareLib;
using static VYRShareLib.SC_ItemObtain;

namespace LocalServer;

/// <summary>Gives and takes items, including currencies and experience. Saves the player and notifies the client.</summary>
public static partial class Goods
{
    public static void Give(Player player, eObtainType why, int itemId, long count = 1) => Give(player, why, [ItemStacks.Of(itemId, count)]);
    public static void Give(Player player, eObtainType why, IEnumerable<ItemIdCountPair> goods) => Give(player, why, ItemStacks.Of(goods));

    /// <summary>Gives existing items, which keep properties such as reforging and lifetime.</summary>
    public static void Give(Player player, eObtainType why, IEnumerable<Item> pieces) => Give(player, new SC_ItemObtain { obtainType = why }, pieces);

    /// <param name="notice">the message to the client, to which the gains are added</param>
    public static void Give(Player player, SC_ItemObtain notice, IEnumerable<ItemIdCountPair> goods) => Give(player, notice, ItemStacks.Of(goods));

    /// <summary>Gives items to the player, by mail if the backpack has no room.</summary>
    /// <param name="news">sent to the client instead of <paramref name="notice"/>, which then only collects the gains</param>
    /// <param name="mayOverflow">true to exceed the backpack's capacity, false to mail items that find no room</param>
    public static void Give(Player player, SC_ItemObtain notice, IEnumerable<Item> pieces, IPacket? news = null, bool mayOverflow = false)
    {
        List<Item> all = [.. pieces.Where(piece => piece.count != 0)];
        List<Item> mailed = [];
        if (all.Find(piece => !piece.Row.IsExp() && piece.count < 0) is { } wrong)
            throw new ArgumentException($"{wrong.count} of item {wrong.itemId} cannot be given");
        var gains = new OrderedDictionary<Item, long>();
        foreach (var piece in all)
        {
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
        // Draws the skills after Put, which splits a pile of myth weapons into single ones.
        foreach (var stack in gains.Keys)
            stack.mythOpt ??= MythSkills.Draw(player.Server, stack.Row);
        AddGains(notice, gains);
        notice.exp = player.Character.Info.exp;
        notice.totalSP = player.Character.Info.totalSP;
        player.Save();
        player.SendInventoryUpdate(news ?? notice);
        foreach (var piece in all.Where(piece => piece.Row.IsCurrency && piece.count > 0))
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Gained, piece.itemId, piece.count);
        // Reports the items that went into the backpack. Mailed items count when the player takes them from the mail.
        foreach (var gain in notice.gainItems)
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Gained, gain.itemId, gain.count);

        // Quest items go even into a full backpack, so that the quest can continue.
        bool IsAwaited(Item piece) => player.Backpack.FreePlaces == 0 && QuestCounting.IsAwaited(player, piece.itemId);
    }

    /// <summary>Returns a reward group's items for the player's class, without the group's buffs, skills and awakenings.</summary>
    public static List<ItemIdCountPair> Reward(Player player, int rewardGroupId, long times = 1) =>
        Reward(player.Character.Info.characterId, rewardGroupId, times);

    /// <summary>Returns a reward group's items for the class of <paramref name="characterId"/>, a row id of the character table.</summary>
    public static List<ItemIdCountPair> Reward(int characterId, int rewardGroupId, long times = 1) =>
        [
            .. ServerTables.All.GetRewardbyType(rewardGroupId, ClassOf(characterId), eRewardType.Item)
                .Select(row => new ItemIdCountPair(row.rewardId, row.rewardCount * times)),
        ];

    /// <summary>Rolls the drops of a monster or field object, with the finder's drop rate.</summary>
    public static List<ItemIdCountPair> Drops(Actor finder, Actor source)
    {
        List<DropItemGroup> rows = [];
        var random = source.Zone.Server.Random;
        var dropRate = finder.Ai.CalcDropRate();
        ServerTables.All.loaderDropItem.GetDropItems(random, source.Row.GetDropGroup(), dropRate, ref rows, finder.Row.GetBaseClassType(), isCheatDrop: false);
        return rows.ConvertAll(row => new ItemIdCountPair(row.itemId, random.Next(row.amountMin, Math.Max(row.amountMin, row.amountMax) + 1)));
    }

    /// <summary>Whether all goods fit into the backpack, for requests that do not send the rest by mail.</summary>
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

    /// <summary>Adds the gains to the notice. <see cref="SC_ItemObtain.gainItems"/> gets a single entry for each stackable item.</summary>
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
