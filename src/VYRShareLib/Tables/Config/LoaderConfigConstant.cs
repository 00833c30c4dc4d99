namespace VYRShareLib;

/// <summary>Holds the constants of the game. Those of <see cref="CustomizedConfigConstant"/> depend on the server that the player joined.</summary>
[TableRecord]
public partial class LoaderConfigConstant : BaseLoader
{
    const string FileName = "ConfigConstant.json";

    [Index(0)] public virtual ConfigConstant configConstant { get; set; }
    [Index(1)] public virtual CustomizedConfigConstant? defaultConfigConstant { get; set; }
    [Index(2)] public virtual CustomizedConfigConstant? customizedConfigConstant { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = $"{dataFilePath}/GameData/{FileName}";
        configConstant = GetDataObject<ConfigConstant>(file, "ConfigConstant");
        defaultConfigConstant = configConstant.CreateDefaultConfigConstant();
        customizedConfigConstant = GetDataObject<CustomizedConfigConstant>(file, "CustomizedConfigConstant");
    }

    public override void Check()
    {
        base.Check();
        CheckCurrencyItem();
    }

    /// <summary>Sets the constants of normal servers.</summary>
    public virtual void OverrideDefaultConfig() => Override(defaultConfigConstant);

    /// <summary>Sets the constants of servers with special rules.</summary>
    public virtual void OverrideCustomizedConfig() => Override(customizedConfigConstant);

    void Override(CustomizedConfigConstant? config)
    {
        if (config != null)
            configConstant.SetCustomizedConfigConstant(config);
        else
            VYRLog.Error("The table file has no constants for this kind of server. The current ones are kept.");
    }

    /// <summary>Whether the item is the currency itself, and not only an item of its type.</summary>
    public bool CheckCurrencyItemType(ItemData itemData) => Currency.Of(itemData.itemType)?.ItemId(configConstant) == itemData.itemId;

    public void CheckCurrencyItem()
    {
        foreach (var id in configConstant.GetCurrencyItemId())
        {
            if (GetItemData_inner(id) is not { } item)
                AddErrorMessage(FileName, $"item Id ({id})    : Can not find item ");
            else if (!CheckCurrencyItemType(item))
                AddErrorMessage(FileName, $"item Id ({item.itemId})    : Currency Item Invalid !");
        }
    }

    [PublicAPI]
    public void CheckItemData(int itemId)
    {
        if (itemId != 0 && GetItemData_inner(itemId) == null)
            VYRLog.Error($"ItemID : {itemId} ItemData is null. CheckItemData");
    }
}
