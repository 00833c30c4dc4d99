namespace VYRShareLib;

/// <summary>A stack of items, as it is sent and as the inventory stores it.</summary>
[WireRecord(55)]
public partial class Item : IReforged
{
    [Wire(1)] public virtual int mId { get; set; } // the stack's id in its owner's inventory
    [Wire(2)] public virtual int itemId { get; set; } // row of the item table
    [Wire(3)] public virtual byte state { get; set; } // an eItemState
    [Wire(4)] public virtual short equipSlot { get; set; }
    [Wire(5)] public virtual int delayGroupId { get; set; }
    [Wire(6)] public virtual long count { get; set; }
    [Wire(7)] public virtual int reforgeEnchant { get; set; }
    [Wire(8)] public virtual int reforgeId1 { get; set; } // rows of the reforge table, 0 is an empty slot
    [Wire(9)] public virtual int reforgeId2 { get; set; }
    [Wire(10)] public virtual int reforgeId3 { get; set; }
    [Wire(11)] public virtual int reforgeId4 { get; set; }
    [Wire(12)] public virtual int reforgeId5 { get; set; }
    [Wire(13)] public virtual int reforgeId6 { get; set; }
    [Wire(14)] public virtual int reforgeId7 { get; set; }
    [Wire(15)] public virtual int reforgeId8 { get; set; }
    [Wire(16)] public virtual int reforgeId9 { get; set; }
    [Wire(17)] public virtual int reforgeId10 { get; set; }
    [Wire(18)] public virtual int itemExp { get; set; }
    [Wire(19)] public virtual byte itemLock { get; set; } // 1 is locked
    [Wire(20)] public virtual DateTime useDate { get; set; }
    [Wire(21)] public virtual DateTime expireDate { get; set; }
    [Wire(23)] public virtual byte slotType { get; set; } // the bag, an eInventoryType
    [Wire(24)] public virtual eCommonResult result { get; set; } // outcome of the request for this item
    [Wire(22)] public virtual DateTime regDateForClient { get; set; } // when the owner got it
    public virtual long serial { get; set; }
    public virtual double timeValue { get; set; }
    public virtual long attackeruId { get; set; }
    public virtual long attackerCharGuId { get; set; }
    public virtual float coolTimeEnd { get; set; } // real time since the program's start, in seconds
    public virtual ItemData? itemData { get; set; }
    public virtual ItemExpData? itemExpData { get; set; }
    public virtual ItemMixData? itemMixData { get; set; }
    [Wire(25)] public virtual float durationTime { get; set; } // seconds left on arrival; the inventory turns them into an end time
    [Wire(26)] public virtual int conditions { get; set; } // bit 0 marks a restored item
    [Wire(27)] public virtual ItemMythOpt? mythOpt { get; set; }

    /// <summary>Copies a newer version of the item, except the end of its cooldown, <see cref="coolTimeEnd"/>.</summary>
    public virtual void Copy(Item origin)
    {
        mId = origin.mId;
        itemId = origin.itemId;
        state = origin.state;
        equipSlot = origin.equipSlot;
        delayGroupId = origin.delayGroupId;
        count = origin.count;
        this.CopyReforge(origin);
        itemExp = origin.itemExp;
        itemLock = origin.itemLock;
        itemData = origin.itemData;
        itemExpData = origin.itemExpData;
        itemMixData = origin.itemMixData;
        regDateForClient = origin.regDateForClient;
        useDate = origin.useDate;
        expireDate = origin.expireDate;
        slotType = origin.slotType;
        result = origin.result;
        durationTime = origin.durationTime;
        conditions = origin.conditions;
        serial = origin.serial;
        timeValue = origin.timeValue;
        attackeruId = origin.attackeruId;
        attackerCharGuId = origin.attackerCharGuId;
        // Cloned, because it belongs to the item. The other objects are shared table rows.
        mythOpt = origin.mythOpt?.Clone();
    }

    public Item Clone()
    {
        var copy = new Item();
        copy.Copy(this);
        return copy;
    }

    public virtual void SetRestoration(bool restoration) => conditions = restoration ? conditions | 1 : conditions & ~1;

    public virtual bool IsDeleted() => false;

    public virtual int[] GetReforgeList() => this.GetReforgeIds();

    /// <summary>Returns item, skill and value of the myth option, in the order of chat links.</summary>
    public virtual int[] GetMythOpt() => mythOpt is null ? [0, 0, 0] : [mythOpt.itemId, mythOpt.skillId1, mythOpt.skillValue1];

    public virtual bool IsReforge() => GetReforgeRank() > 0;

    /// <summary>Counts the filled reforge slots, which may have gaps between them.</summary>
    public virtual int GetReforgeRank() => GetReforgeList().Count(id => id > 0);

    public virtual bool IsLock() => itemLock == 1;

    /// <summary>Returns the stats that the reforge slots add.</summary>
    public virtual Stat GetReforgeStat()
    {
        var stat = new Stat();
        foreach (var id in GetReforgeList())
        {
            var row = id == 0 ? null : DataManager.Instance.GetReforgeGroupData(id);
            if (row is null || row.statId == 0)
                continue;
            stat.AddStatUnit(Stat.ConvertType(row.statId), row.value + reforgeEnchant * row.enchantValue);
        }
        return stat;
    }

    public virtual bool IsEnableTrade() => !IsRestoration() && itemData is { isTrade: true };

    public virtual bool IsRestoration() => (conditions & 1) != 0;
}
