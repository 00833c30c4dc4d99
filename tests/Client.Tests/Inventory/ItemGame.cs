/*
 * Drives the client against the local server and gives item tests the steps they share: signing
 * in, sending a request, opening the bag, tapping a card and restarting the client. Helpers that
 * send, open or tap run some frames before they return, so that replies are handled before a test
 * looks at the result. The server's records are reached through Player and the client's through
 * Bags, Mine and Me. AssertBothSidesAgree compares the two and is meant for moments when no reply
 * is outstanding.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Gives items to a warrior in the village, and compares the records of client and server.</summary>
public abstract class ItemGame : ZoneGame
{
    /// <summary>
    /// Gold and gems have item ids like goods, so a test can give them the same way, although their
    /// balances are kept outside the bags.
    /// </summary>
    protected const int Gold = 1, Gems = 2, Potion = 1001, Dew = 1018, BagTicket = 1121, Ore = 1301, Trunk = 1601, Gift = 1605, DailyBox = 1606, Horse = 1701;
    protected const int Tunic = 9001, Axe = 2111100, RareAxe = 2111200, EpicAxe = 2111300, Staff = 1021100, Orb = 3071100, Ring = 4021100, Helm = 3011100;
    protected const int Merchant = 2001, Keeper = 2006, Restorer = 2023;

    protected static InventoryManager Bags => InventoryManager.instance;
    protected static UserCharacter Mine => AccountInfo.Instance.GetCurrentCharaceter()!;

    /// <summary>The client's record of one of the server's stacks.</summary>
    protected static Item Held(Item? stack) => Bags.FindItem(stack!.mId, out var held, out _) ? held : throw new InvalidOperationException($"The client lacks stack {stack.mId}");

    /// <summary>
    /// Without a count the entry asks for the whole stack. A given count is passed on unchecked, so
    /// tests can also ask for -1 or for more than the stack holds.
    /// </summary>
    protected static TargetItem Entry(Item? stack, long? count = null) => new(stack!.mId, stack.itemId, count ?? stack.count, eInventoryType.Backpack);

    /// <summary>Enters at level 1 and then levels up, which grants the points of each level.</summary>
    protected void EnterGrownTo(short level)
    {
        Enter();
        Stage.Level(level);
        Pass(3);
    }

    protected void Send(IPacket request)
    {
        NetworkManager.Instance.SendPacket(request);
        Frames(3);
    }

    /// <summary>Restarts the client as after a crash, while the servers run on.</summary>
    /// <param name="onBegun">runs before the new client signs in</param>
    /// <param name="signsOut">whether the old client logs out first</param>
    protected void StartClientAnew(Action? onBegun = null, bool signsOut = false)
    {
        // The old hero's name ties the new client to the character that the running server already
        // knows.
        var hero = new Hero { Name = Player.Name, ZoneId = 0 };
        if (signsOut)
        {
            NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
            Frames(3);
        }
        else
        {
            // The server sees the connection drop without a logout packet before it, as in a
            // crash.
            Stage.CutConnection();
        }
        App.Reset();
        SystemManager.ForgetSession();
        GameTables.LoadBuilt();
        // The servers are hooked to the frame loop after the reset, so that they step along with
        // the new client's frames and can answer its sign-in.
        FrameLoop.Stepping += Servers.Step;
        BeginClient();
        onBegun?.Invoke();
        Enter(hero);
        // A listener that onBegun may have set hears the sign-in but not the frames that follow.
        Pipe.Overhear = null;
        Pass(3);
    }

    /// <summary>
    /// Splits the time into frames of a tenth of a second: Pass(0.4f) runs 4 frames, and
    /// Pass(0.05f) runs none because the fraction is cut off.
    /// </summary>
    protected void Pass(float seconds) => Frames((int)(seconds * 10), 0.1f);

    protected PopupInventory OpenBag()
    {
        var bag = UIManager.Open<PopupInventory>()!;
        Pass(0.4f);
        return bag;
    }

    protected void Tap(PopupInventory bag, Item? stack)
    {
        Press(bag.GetCard_byItemMId(stack!.mId)!.Object);
        Frames(3);
    }

    protected void AssertBothSidesAgree()
    {
        var character = Player.Character;
        Same(character.Backpack, eInventoryType.Backpack);
        Same(character.Equipment, eInventoryType.Equip);
        Same(Player.Account.Warehouse, eInventoryType.Warehouse);
        Same(character.LostItems, eInventoryType.PKDropBag);
        Assert.Equal(character.Info.gold, Mine.gold);
        Assert.Equal(Player.Account.Info.GetCash(), Wallet.Cash);
        Assert.Equal(Player.Account.Info.raidPoint, Wallet.Of(eCurrencyType.RaidPoint));
        Assert.Equal(character.Info.bagSize, Mine.bagSize);
        Assert.Equal(character.QuickSlots.Select(Slot).Order(), QuickSlotManager.instance.GetQuickSlotMap().Values.Select(Slot).Order());
        var there = Player.Actor.Ai;
        var here = Me.GetCharacterAi();
        // Each side keeps its own stats, so a bonus that only one of them added or removed shows
        // up here even when the bags match.
        Assert.DoesNotContain(Stat.GetAllValues(), stat => there.GetStat(stat) != here.GetStat(stat));

        // Sorting both sides makes the order of stacks irrelevant, while a missing, extra or
        // differing stack still fails.
        static void Same(List<Item> server, eInventoryType bag) => Assert.Equal(server.Select(Stack).Order(), Bags.GetInventory(bag).Values.Select(Stack).Order());
        static (int, int, long, short, byte) Stack(Item item) => (item.mId, item.itemId, item.count, item.equipSlot, item.itemLock);
        static (int, int, int, bool) Slot(QuickSlot slot) => (slot.slotIndex, slot.itemId, slot.mId, slot.isOn);
    }
}
