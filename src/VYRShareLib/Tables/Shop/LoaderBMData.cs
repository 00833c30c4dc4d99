namespace VYRShareLib;

/// <summary>The cash shop: its tabs and products.</summary>
[TableRecord]
public partial class LoaderBMData : BaseLoader
{
    const string FileName = "bmData.json";

    /// <summary>The products that are offered one after another, by group. Set when the tables are linked.</summary>
    Dictionary<int, List<BMData>> _BMGroupDict = [];

    [Index(0)] public virtual Dictionary<int, Dictionary<int, BMData>>? _BMDic { get; set; } // by tab, then by id
    [Index(1)] public virtual Dictionary<int, BMTypeData>? _BMTypeDic { get; set; }

    IEnumerable<BMData> Products => _BMDic?.Values.SelectMany(products => products.Values) ?? [];

    public override void Read(string dataFilePath)
    {
        var file = $"{dataFilePath}/GameData/{FileName}";
        var products = new Dictionary<int, Dictionary<int, BMData>>();
        foreach (var row in GetDataObjects<BMData>(file, "bmData"))
        {
            if (!products.TryGetValue(row.type, out var tab))
            {
                tab = [];
                products.Add(row.type, tab);
            }
            if (!tab.TryAdd(row.id, row))
                AddErrorMessage(FileName, $"id ({row.id})    : duplicated id!");
        }
        _BMTypeDic = GetDataMap(file, "bmTypeData", (BMTypeData row) => row.type);
        foreach (var type in _BMTypeDic.Keys)
            products.TryAdd(type, []);
        _BMDic = products;
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        foreach (var product in Products)
            product.SetDateTime();
        _BMGroupDict = Products.Where(product => product.groupId >= 1).GroupBy(product => product.groupId)
            .ToDictionary(group => group.Key, group => group.OrderBy(product => product.buyOrder).ToList());
    }

    public override void Check()
    {
        base.Check();
        foreach (var row in Products)
        {
            void Refuse(string reason) => AddErrorMessage(FileName, $"id ({row.id})    : {reason}");

            if (row.id == 0)
                Refuse("id is invalid");
            if (GetBMTypeData(row.type) == null)
                Refuse("type is invalid");
            if (row.obtainType != eBMObtainType.Migration && GetItemData_inner(row.itemId) == null)
                Refuse("itemID is invalid");
            if (row.currencyType is not (eCurrencyType.Gold or eCurrencyType.Cash or eCurrencyType.Mileage))
                Refuse("currencyType is not (gold || cash || mileage)");
            // SetDateTime sets endDateTime only if both dates are valid.
            if (row.endDateTime == default)
                Refuse("startDate or endDate is invalid");
        }
    }

    public Dictionary<int, BMData>? GetBMItemDict(int type) => _BMDic?.GetValueOrDefault(type);
    public BMData? GetBMData(int type, int bmId) => GetBMItemDict(type)?.GetValueOrDefault(bmId);

    /// <summary>Returns the product with the id from the first tab that has one.</summary>
    public BMData? GetBMData(int bmId) => _BMDic.FindRow(bmId, static (products, bmId) => products.ContainsKey(bmId))?[bmId];

    /// <summary>Returns the products of a group in the order in which they are offered.</summary>
    public List<BMData>? GetBMGroupList(int groupId) => _BMGroupDict.GetValueOrDefault(groupId);

    public Dictionary<int, BMTypeData>? GetBMTypeDict() => _BMTypeDic;
    public BMTypeData? GetBMTypeData(int type) => _BMTypeDic?.GetValueOrDefault(type);
    [PublicAPI] public BMTypeData? GetShopGroup(int type) => GetBMTypeData(type);
}
