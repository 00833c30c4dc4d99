using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    readonly List<IPacket> _pendingInventoryUpdates = [];

    /// <summary>What is worn takes places of the backpack.</summary>
    public Bag Backpack => new(this, Character.Backpack, eInventoryType.Backpack, Character.Info.bagSize - Character.Equipment.Count);

    public Bag Warehouse => new(this, Account.Warehouse, eInventoryType.Warehouse, Account.Info.wareHouseSize);

    /// <summary>A stack in the backpack or a worn one; none for an id from a request that is neither.</summary>
    public Item? FindItem(int mId) => Backpack.Find(mId) ?? Character.Equipment.Find(item => item.mId == mId);

    /// <summary>A client listens for goods only while it stands in a zone. Between two zones the news waits.</summary>
    internal void SendInventoryUpdate(IPacket news)
    {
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

    /// <summary>The entry into a zone brings the character's record, with its gold, experience and points as they are by then.</summary>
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
