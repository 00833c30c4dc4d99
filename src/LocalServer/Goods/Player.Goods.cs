using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    readonly List<IPacket> _pendingInventoryUpdates = [];

    /// <summary>The backpack. Equipped items take up its slots too.</summary>
    public Bag Backpack => new(this, Character.Backpack, eInventoryType.Backpack, Character.Info.bagSize - Character.Equipment.Count);

    public Bag Warehouse => new(this, Account.Warehouse, eInventoryType.Warehouse, Account.Info.wareHouseSize);

    /// <summary>Finds a stack in the backpack or the equipment by its id.</summary>
    public Item? FindItem(int mId) => Backpack.Find(mId) ?? Character.Equipment.Find(item => item.mId == mId);

    /// <summary>Sends a message about items or currencies once the player is in a zone.</summary>
    internal void SendInventoryUpdate(IPacket news)
    {
        // Sends the message only within a zone, because clients ignore it between two zones.
        if (IsInZone && Actor.IsSpawned)
            Send(news);
        else
            _pendingInventoryUpdates.Add(news);
    }

    internal void SendPendingInventoryUpdates()
    {
        _pendingInventoryUpdates.ForEach(Send);
        ClearPendingInventoryUpdates();
    }

    /// <summary>Removes gold, experience, skill and growth points from pending messages, because <see cref="SC_ZoneEnter"/> already included them.</summary>
    internal void RemovePendingCharacterCurrencies()
    {
        _pendingInventoryUpdates.RemoveAll(news => news is SC_CurrencyUse { currencyType: eCurrencyType.Gold or eCurrencyType.SP or eCurrencyType.GrowPoint });
        foreach (var notice in _pendingInventoryUpdates.OfType<SC_ItemObtain>())
        {
            notice.gainGold = 0;
            notice.gainExp = 0;
            notice.gainSP = 0;
            notice.gainGP = 0;
        }
        foreach (var notice in _pendingInventoryUpdates.OfType<SC_LevelUp>())
        {
            notice.gainSP = 0;
            notice.gainGP = 0;
        }
    }

    internal void ClearPendingInventoryUpdates() => _pendingInventoryUpdates.Clear();
}
